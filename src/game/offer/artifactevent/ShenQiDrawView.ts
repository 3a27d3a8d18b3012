/*
 * Shows the event's tasks and packs in two tabs of one page and lets the player claim task
 * rewards. InitPanel wires the buttons and opens the task tab; Flush then fills the task list and
 * sets the first tab's red dot from ShenQiDrawData. A click on a task's button goes through
 * claim() to ShenQiDrawCtrl. The cell does not mark itself as claimed; its look changes when
 * SetData gets a new task.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { PackCell } from '../pack/PackCell';
import { TimedPackPanel } from '../pack/PackPanel';
import { ShenQiDrawCtrl } from './ShenQiDrawCtrl';
import { type ArtifactTask, ShenQiDrawData } from './ShenQiDrawData';

class ShenQiDrawCell extends BaseItem<ArtifactTask> {
  override viewNode = {
    TitleShow: child<UIText>(),
    RewardList: child<UIList>(),
    BtnTaskGet: child<CommonButtonBuy>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is bound once and claim() reads the task at the time of the click, so a cell
    // that has been given another task claims the one it shows now.
    this.viewNode.BtnTaskGet.onClick(() => this.claim());
  }

  override SetData(task: ArtifactTask): void {
    super.SetData(task);
    const { TitleShow, RewardList, BtnTaskGet } = this.viewNode;
    const { title_show, rewards, is_complete, is_got } = task;
    const { BtnGot, BtnDoing, BtnWait } = Language.ShenQiDuoBao;
    const isReady = is_complete && !is_got;
    UH.SetText(TitleShow, title_show);
    RewardList.SetData(Item.DefaultCreateListItem(rewards, { is_num: true, is_gray: is_got }));
    // The claimed state is tested first, since a claimed task is usually complete as well and
    // would otherwise get the title of one that still waits.
    BtnTaskGet.SetTitle(is_got ? BtnGot : is_complete ? BtnWait : BtnDoing);
    // Grey is a look here, not a lock: claim() still answers clicks on such a button by telling
    // why there is nothing to get.
    BtnTaskGet.greyed = !isReady;
    BtnTaskGet.ShowRedPoint(isReady);
  }

  private claim(): void {
    const { seq, is_complete, is_got } = this.GetData();
    const { UnComplete, RewardGot } = Language.ShenQiDuoBao;
    // A request is sent for a task that is complete and not yet claimed; the other states end in a
    // message.
    if (is_got) PublicPopupCtrl.Inst().Center(RewardGot);
    else if (!is_complete) PublicPopupCtrl.Inst().Center(UnComplete);
    else ShenQiDrawCtrl.Inst().SendFetchTask(seq);
  }
}

class ShenQiDrawTab extends BaseItemGB {
  override viewNode = { redPoint: child<RedPoint>() };
}

/** The page of the tasks and packs around the artifacts, each in a tab of its own. */
class ShenQiDrawView extends TimedPackPanel {
  override viewNode = {
    List: child<UIList>(),
    timer: child<TimeMeter>(),
    TaskList: child<UIList>(),
    BtnTab1: child<ShenQiDrawTab>(),
    BtnTab2: child<ShenQiDrawTab>(),
    BtnGoTo: child<UIObject>(),
  };

  protected get offer(): ShenQiDrawData {
    return ShenQiDrawData.Inst();
  }

  protected override InitPanel(): void {
    const { BtnTab1, BtnTab2, BtnGoTo } = this.viewNode;
    // The empty defaults keep both titles strings when the language table has fewer than two
    // entries.
    const [tasks = '', packs = ''] = Language.ShenQiDuoBao.TabTitle;
    BtnTab1.title = tasks;
    BtnTab2.title = packs;
    BtnTab1.onClick(() => this.choose(true));
    BtnTab2.onClick(() => this.choose(false));
    BtnGoTo.onClick(() => {
      // The hub is closed before the artifact page opens, so the player does not find it lying
      // over or under the new page.
      ViewManager.Inst().CloseView('MoreServerActivityView');
      ViewManager.Inst().OpenViewByKey(Mod.ShenQi.Main);
    });
    // Sets visibility and selection together, so that the page starts with one list shown and its
    // tab marked.
    this.choose(true);
    super.InitPanel();
  }

  /**
   * Switches visibility without filling anything. Flush fills the task list whichever tab is open,
   * so a switch needs no new data.
   */
  private choose(isTasks: boolean): void {
    const { List, TaskList, BtnTab1, BtnTab2 } = this.viewNode;
    TaskList.visible = isTasks;
    List.visible = !isTasks;
    BtnTab1.selected = isTasks;
    BtnTab2.selected = !isTasks;
  }

  protected override Flush(): void {
    super.Flush();
    this.viewNode.TaskList.SetData(this.offer.GetTaskList());
    // The dot belongs to the task tab because GetRedNum looks at tasks and not at packs.
    this.viewNode.BtnTab1.viewNode.redPoint.SetNum(this.offer.GetRedNum());
  }
}

/** For the hub that shows the page. */
export const shenQiDrawComponents: ExtendCfg[] = [
  { ResName: 'ShenQiDrawView', ExtendsClass: ShenQiDrawView },
  { ResName: 'ShenQiDrawCell', ExtendsClass: ShenQiDrawCell },
  { ResName: 'BoxManorItem', ExtendsClass: PackCell },
  { ResName: 'ShenQiDrawTab', ExtendsClass: ShenQiDrawTab },
];
