import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import type { MessageClass } from '#framework/net/MessageClass';
import { MsgId } from '#framework/net/MsgId';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { hubTabs } from '#game/activity/hub/hubTabs';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import * as messages from '#proto';
import { features } from '#server/features';
import { role } from '#server/features/role';
import { TestClient } from './TestClient';

type Part = UIObject & { children?: readonly Part[] };

/** Who the role is, what it has passed, and which activities run. */
const basics = /RoleInfoAck|RoleAttr|RoleSystem|ActivityStatus|TimeAck|PB_SCBoxInfo|LingZhuInfo/;
/** Not a state: they end the session, tell of an event, or of a reward that waits. */
const events = /Disconnect|LoginTo|LevelChange|Cmd|Notice|BattleReport|TerritoryRed/;
/** The fields that tell what was claimed, bought or looked at. */
const marks = /flag|fetch|receive|mark|buy(Count|Times)/i;
const often = 99;

let client: TestClient;
/** What the server says reaches the player, whatever the test keeps back. */
let tell: (message: object) => void = () => {};
let isSilent = true;

/** The red dots that the player sees on the main screen, by the names of what they stand on. */
function dots(): string[] {
  const lit = (part: Part): Part[] =>
    part instanceof RedPoint
      ? part.num > 0 && part.isShown
        ? [part]
        : []
      : (part.children ?? []).flatMap(lit);
  return lit(client.find('MainView')).map(
    ({ name, parent }) => `${parent?.parent?.name}/${parent?.name}/${name}`,
  );
}

/** A state with nothing in it and every mark set. */
function allDone(type: MessageClass): object {
  const message = type.create() as Record<string, unknown>;
  for (const key in message) {
    const value = message[key];
    if (!marks.test(key) || value === null) continue;
    if (Array.isArray(value)) message[key] = new Array(often).fill(1);
    else if (typeof value === 'object') message[key] = (value as { not(): object }).not();
    else message[key] = typeof value === 'boolean' || 0xffffffff;
  }
  return message;
}

beforeEach(async () => {
  isSilent = true;
  client = await TestClient.playAnew();
  vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
  const player = client.world.games[0]!.playerOf('player');
  role.of(player).level = 120;
  Object.defineProperty(player, 'send', {
    set: (send) => {
      tell = send;
    },
    get: () => (message: object) => {
      if (!isSilent || basics.test(message.constructor.name)) tell(message);
    },
  });
  await client.logIn();
  await client.wait(1);
  // Offers may have a dot until the player has looked at them.
  for (const { mod_key } of [ACTIVITY_ENTER_TYPE.DAILY, ACTIVITY_ENTER_TYPE.MORE].flatMap(hubTabs)) {
    if (RemindCtrl.Inst().GetRemindNum(Number(mod_key)) === 0) continue;
    client.program.ViewManager.Inst().OpenViewByKey(Number(mod_key));
    await client.wait(1);
    client.program.ViewManager.Inst().ShowMain();
  }
  await client.wait(2);
});

test('a grown role has no red dot before the server has told of anything to do', () => {
  expect(dots()).toEqual([]);
});

test('nor with an empty bag when all is claimed and used up', async () => {
  for (const [name, type] of Object.entries(messages) as [string, MessageClass][]) {
    const isState = name.startsWith('PB_SC') && MsgId.GetMsgId(type) > 0;
    if (isState && !basics.test(name) && !events.test(name)) tell(allDone(type));
  }
  const adList = Cfg.CfgAdData!.ad_type.map(({ seq }) => ({ seq, todayCount: often, nextFetchTime: 0 }));
  tell(messages.PB_SCAdvertisementInfo.create({ isInit: 1, adList }));
  tell(messages.PB_SCEscortRoleInfo.create({ escortCount: often }));
  await client.wait(2);
  expect(dots()).toEqual([]);
});

test('what the server then offers lights them', async () => {
  isSilent = false;
  const player = client.world.games[0]!.playerOf('player');
  for (const feature of features) feature.onLogin?.(player);
  await client.wait(2);
  expect(dots().length).toBeGreaterThan(10);
});
