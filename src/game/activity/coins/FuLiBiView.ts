import { Language } from '#config/Language';
import type { FuLiBiTaskRow } from '#config/tables/events';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { HubPanel } from '../hub/HubPanel';
import { FuLiBiCtrl } from './FuLiBiCtrl';
import { allTasks, FuLiBiData } from './FuLiBiData';
import { FuLiBiExchangeView } from './FuLiBiExchangeView';
import { FuLiBiHongBaoView } from './FuLiBiHongBaoView';
import { FuLiBiZhuanPanView } from './FuLiBiZhuanPanView';

/** What is to be done for a task, where the shop or a red packet helps. */
const taskKind = { recharge: [3, 4, 5], redPacket: 6 };
const anchors = { wheel: 'BtnFulibiZhuanPan', use: 'BtnFulibiZhuanPanUse' };
const countSize = 30;

/** The shop's page of diamonds: coins pay there too. */
const openDiamondShop = () => openFeature(Mod.Shop.DiamondShop);

function openRedPackets(): void {
  if (FuLiBiData.Inst().IsRedPacketBuy) PublicPopupCtrl.Inst().Center(Language.FuLiBi.HongBaoYetGet);
  else ViewManager.Inst().OpenView(FuLiBiHongBaoView);
}

/** Where the player can do something for the task; others come with time. */
const leads = ({ task_type }: FuLiBiTaskRow): boolean =>
  task_type === taskKind.redPacket || taskKind.recharge.includes(task_type);

interface TaskGroup {
  task_id: number;
  title: string;
}

export class FuLiBiGroupItem extends BaseItemGB<TaskGroup> {
  override viewNode = { Title: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(group: TaskGroup): void {
    super.SetData(group);
    UH.SetText(this.viewNode.Title, group.title);
    this.viewNode.RedPoint.SetNum(FuLiBiData.Inst().GetTaskRemindNum(group.task_id));
  }
}

export class FuLiBiTaskItem extends BaseItem<FuLiBiTaskRow> {
  override viewNode = {
    Type: child<UIText>(),
    Desc: child<UIText>(),
    CoinIcon: child<UILoader>(),
    CoinNum: child<UIText>(),
    Prog: child<UIProgressBar>(),
    BtnGet: child<CommonButtonBuy>(),
    Fetched: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnGet.onClick(this.OnClickGet, this);
  }

  override SetData(task: FuLiBiTaskRow): void {
    super.SetData(task);
    const { Type, Desc, CoinIcon, CoinNum, Prog, BtnGet, Fetched } = this.viewNode;
    const { TaskType, BtnStatus } = Language.FuLiBi;
    const data = FuLiBiData.Inst();
    const isFetched = data.IsTaskFetched(task.type);
    const isReady = data.IsTaskReady(task);
    const { max_value, cur_value } = data.GetTaskShowProg(task, data.GetTaskProg(task.type));
    const [reward] = task.reward_item;
    UH.SetText(Type, TaskType[task.task_id]);
    UH.SetText(Desc, task.describe);
    UH.SetText(CoinNum, reward && `+${reward.num}`);
    if (reward !== undefined) UH.SetIcon(CoinIcon, Item.GetIconId(reward.item_id), ICON_TYPE.ITEM);
    Prog.max = max_value;
    Prog.value = Math.min(cur_value, max_value);
    Prog.title = `${Prog.value}/${max_value}`;
    BtnGet.SetTitle(BtnStatus[Number(isReady)]!);
    BtnGet.SetBg(isReady ? 'AnNiuXiao_Huang' : 'AnNiuXiao_Lv', 'CommonButton');
    BtnGet.visible = !isFetched;
    BtnGet.greyed = !isReady && !leads(task);
    BtnGet.ShowRedPoint(isReady);
    Fetched.visible = isFetched;
  }

  private OnClickGet(): void {
    const task = this.GetData();
    const { type, task_type } = task;
    const data = FuLiBiData.Inst();
    if (data.IsTaskReady(task)) {
      askOnce(
        `welfare coin task ${type}`,
        data.ActInfo,
        () => data.IsTaskFetched(type),
        () => FuLiBiCtrl.Inst().SendCommitTask(type),
      );
    } else if (taskKind.recharge.includes(task_type)) openDiamondShop();
    else if (task_type === taskKind.redPacket) openRedPackets();
  }
}

/** The coins, the ways to use and to win them, and the tasks that bring turns of the wheel and points. */
export class FuLiBiView extends HubPanel {
  override viewNode = {
    GroupList: child<UIList>(),
    TaskList: child<UIList>(),
    CoinHave: child<UIText>(),
    CoinIcon: child<UILoader>(),
    BtnUse: child<UIObject>(),
    BtnShop: child<UIObject>(),
    BtnZhuanPan: child<UIObject>(),
    BtnZhuanPanRed: child<RedPoint>(),
    BtnHongBao: child<UIObject>(),
  };

  protected override InitPanel(): void {
    const { BtnUse, BtnShop, BtnZhuanPan, BtnHongBao } = this.viewNode;
    const views = ViewManager.Inst();
    BtnUse.onClick(openDiamondShop);
    BtnShop.onClick(() => views.OpenView(FuLiBiExchangeView));
    BtnZhuanPan.onClick(() => views.OpenView(FuLiBiZhuanPanView));
    BtnHongBao.onClick(openRedPackets);
    this.AddSmartDataCare(FuLiBiData.Inst().ActInfo, () => this.FlushView());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushView(), 'OtherChange');
    hooks.guideAnchor(anchors.wheel, BtnZhuanPan);
    hooks.guideAnchor(anchors.use, BtnUse);
    FuLiBiCtrl.Inst().SendGetInfo();
    this.FlushView();
  }

  private FlushView(): void {
    const { GroupList, CoinHave, CoinIcon, BtnZhuanPanRed } = this.viewNode;
    const data = FuLiBiData.Inst();
    const chosen = Math.max(0, GroupList.selectedIndex);
    GroupList.SetData(Language.FuLiBi.TaskTitle, () => this.OnClickGroup(), chosen);
    CoinHave.fontSize = countSize;
    UH.SetText(CoinHave, Format(Language.FuLiBi.HaveNum, Item.GetNum(data.CoinItemId)));
    UH.SetIcon(CoinIcon, Item.GetIconId(data.CoinItemId), ICON_TYPE.ITEM);
    BtnZhuanPanRed.SetNum(data.RemainTurnTimes);
  }

  private OnClickGroup(): void {
    const { GroupList, TaskList } = this.viewNode;
    const group = Language.FuLiBi.TaskTitle[GroupList.selectedIndex];
    TaskList.SetData(FuLiBiData.Inst().GetTaskList(group?.task_id ?? allTasks, true));
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const anchor of Object.values(anchors)) hooks.guideAnchor(anchor, null);
  }
}
