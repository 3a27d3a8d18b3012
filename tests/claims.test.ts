import '../src/main';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { OpenServerData } from '#game/activity/carnival/OpenServerData';
import { BOX_OPEN_REQ_TYPE } from '#game/activity/carnival/requestTypes';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { REQ_TYPE } from '#game/activity/coins/REQ_TYPE';
import { AngelFesData } from '#game/activity/festival/festivals';
import { Item } from '#game/bag/Item';
import { WaBaoReqType } from '#game/digging/FishConfig';
import { FishData } from '#game/digging/FishData';
import { GEM_ATELIER_REQ_TYPE } from '#game/gem/GEM_ATELIER_REQ_TYPE';
import { GetGemUpList } from '#game/gem/gemLists';
import { MOUNR_REQ_TYPE } from '#game/mount/MOUNR_REQ_TYPE';
import { MountData } from '#game/mount/MountData';
import { ContinuePresentData } from '#game/offer/continuepresent/ContinuePresentData';
import { ShouChongDingZhiData } from '#game/offer/customizedgift/ShouChongDingZhiData';
import { LevelFundData } from '#game/offer/fund/LevelFundData';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { RechargeType } from '#game/orders/RechargeType';
import {
  PB_CSGemReq,
  PB_CSLuckUnpackingReq,
  PB_CSMountReq,
  PB_CSRandActivityOperaReq,
  PB_CSTeQuanReq,
  PB_CSWaBaoReq,
} from '#proto';
import { addItems, change } from '#server/features/bag';
import { diggingFeature, orders } from '#server/features/digging';
import { digging, diggingRequests, findListeners } from '#server/features/diggingState';
import { complete, offers } from '#server/features/recharge';
import { stages } from '#server/features/stages';
import type { Player } from '#server/Player';
import { tellProgress } from '#server/progress';
import { AnswerWait } from '#ui/popups/proofs';
import { followWay } from './fixtures/followWay';
import { type Request, recordRequests } from './fixtures/requests';
import { switchOn } from './fixtures/switchOn';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

/** Of level 10, which is more than two tasks of the festival ask for. */
const angelPiece = 31010;

let client: TestClient;
let player: Player;
let sent: Request[];

const activity = (randActivityType: number, operaType: number, param1: number, param2 = 0): Request => [
  PB_CSRandActivityOperaReq,
  { randActivityType, operaType, param1, param2 },
];

/** The first gems are those that the player holds most, and there are no others. */
function holdGems(first: number, second: number): void {
  for (const { item_id, num } of GetGemUpList()) change(player, item_id, -num);
  change(player, first, 5);
  change(player, second, 3);
}

/** Whatever the digger can have done by now is done. */
function digMuch(): void {
  digging.of(player).finds.fill(1000);
  stages.of(player).level = 200;
  for (const order of orders.of(player).list) order.count = FishData.Inst().CfgTask(order.seq)!.param_1;
  change(player, CommonId.WaBaoUpItemId, 10_000);
  // The second tool is ready for its next grade.
  for (let level = 1; level < 10; level++) diggingRequests.get(WaBaoReqType.tool_up_level)!(player, 1, 0);
  for (const listener of findListeners) listener(player);
  diggingFeature.onLogin!(player);
}

/** Two days of somebody who buys and grows: of everything more than the first entry is ready. */
beforeAll(async () => {
  ({ client, player } = await playVeteran(100, true));
  const { clock } = client.program;
  const pay = () => complete(player, { price: 100_000, deliver() {} });
  switchOn(Mod.LeiChong.LianChongZengLi);
  for (const card of [0, 1]) offers.get(RechargeType.TE_QUAN)!(player, card, 0)!.deliver();
  offers.get(ACTIVITY_TYPE.ShouChongDingZhi)!(player, 0, 0)!.deliver();
  pay();
  clock.setWall(clock.now + 24 * 3600 * 1000);
  // One of the day's tasks is to stay for half an hour.
  await client.wait(1800, 30);
  pay();
  tellProgress(player, TaskCondition.OpenBoxes, 500);
  addItems(player, [{ item_id: angelPiece, num: 1 }]);
  holdGems(57000, 57006);
  digMuch();
  await client.wait(1);
  sent = recordRequests();
});

beforeEach(async () => {
  AnswerWait.drop();
  await client.wait(3);
  await clearScreen(client);
});

/** The first entries of whatever a row is about. */
const entries = [0, 1, 2];

test.each<[way: string, request: Request, state: (entry: number) => unknown]>([
  [
    'PrivilegeView TabList/1 Button',
    [PB_CSTeQuanReq, { param1: 1 }],
    (card) => PrivilegeData.Inst().IsPrivilegeRewardFetch(card),
  ],
  [
    'LevelFundView Reward_list/1/Common/BtnGet',
    activity(ACTIVITY_TYPE.LevelFund, 1, 0, 1),
    (seq) => LevelFundData.Inst().GetFund(1).IsCommonGet(seq),
  ],
  [
    'ContinuePresentView list/1/BtnGet',
    activity(ACTIVITY_TYPE.LianChongZengLi, 1, 2),
    (index) =>
      ContinuePresentData.Inst()
        .GetGiftList()
        .find(({ row }) => row.day === index + 1)!.done,
  ],
  [
    'ShouChongDingZhiView ListItem/1/BtnRec',
    activity(ACTIVITY_TYPE.ShouChongDingZhi, 1, 1),
    (seq) => ShouChongDingZhiData.Inst().GetState(seq),
  ],
  [
    'FuLiBiHeadView FuLiBiView/TaskList/1/BtnGet',
    activity(ACTIVITY_TYPE.FuLiBi, REQ_TYPE.COMMIT_TASK, 1),
    (type) => FuLiBiData.Inst().IsTaskFetched(type),
  ],
  [
    'AngelFesView TagList/1 TaskList/1/BtnOper',
    activity(ACTIVITY_TYPE.FaZhenGala, 1, 11),
    (index) => AngelFesData.Inst().GetTaskIsGot(10 + index),
  ],
  [
    `${Mod.OpenServer.OpenBox} PanelCache/0/box_list/1/btn_get`,
    [PB_CSLuckUnpackingReq, { operaType: BOX_OPEN_REQ_TYPE.RECEIVE, param1: 1 }],
    (type) =>
      OpenServerData.Inst()
        .GetBoxOpenParam()
        .box_list.find((goal) => goal.type === type)!.is_get,
  ],
  [
    'FishOrderView OrderList/1/BtnGet',
    [PB_CSWaBaoReq, { opType: WaBaoReqType.fetch_task, param1: 1 }],
    (index) =>
      FishData.Inst()
        .GetWaBaoTaskListShow()
        .find((order) => order.index === index)!.flag,
  ],
  [
    'FishMapView BtnNext BtnGo',
    [PB_CSWaBaoReq, { opType: WaBaoReqType.unlock_map, param1: 2 }],
    (index) => FishData.Inst().GetMapIsLock(index + 1).is_lock,
  ],
  [
    'FishView ToolList/1 FishToolUpView board/TabList/1 FishToolUpGradePanel2/BtnUp',
    [PB_CSWaBaoReq, { opType: WaBaoReqType.tool_up_grade, param1: 1 }],
    (tool) => FishData.Inst().ResultData.WaBaoToolInfo.toolGrade[tool],
  ],
  [
    'GemAtelierGemChangeView GemList/1 GemShowNext GemChangeTargetView GemList/1 GemAtelierGemChangeView BtnChange',
    [PB_CSGemReq, { opType: GEM_ATELIER_REQ_TYPE.TRANSFORM, param1: 57006, param2: 57018 }],
    (index) => Item.GetNum(57012 + 6 * index),
  ],
  [
    'MountEquipWashView attr_list/4/unlock_area CommonConfirmTipView BtnConfirm',
    [PB_CSMountReq, { reqType: MOUNR_REQ_TYPE.UNLOCK, param: 3 }],
    (index) => MountData.Inst().harness_list.get(index + 2)!.attrNum,
  ],
])('%s does what it says to the second entry alone', async (way, [type, fields], state) => {
  const [view, path] = await followWay(client, way);
  const before = entries.map(state);
  sent.length = 0;
  await client.tap(view, path);
  await client.wait(1);
  expect(sent).toEqual([[type, expect.objectContaining(fields)]]);
  const now = entries.map(state);
  expect(entries.filter((entry) => now[entry] !== before[entry])).toEqual([1]);
});
