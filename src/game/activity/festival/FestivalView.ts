/*
 * Shows a festival's tasks in a window with tabs, a progress bar for each task and a button to
 * claim its reward. Flush rebuilds tabs, time and tasks from the festival's data whenever its
 * record changes, while choosing a tab renews the tasks alone. A click on a task goes to
 * FestivalCtrl, and its result comes back through the record, not through the click. The two
 * windows at the end differ only in their name and festival.
 */
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { CommonBoard5Tab } from '#ui/frames/CommonBoard5Tab';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { showTimeLeft } from '../showTimeLeft';
import { FestivalCtrl } from './FestivalCtrl';
import { type FestivalData, type FestivalTab, type FestivalTask, festivalTabs } from './FestivalData';
import { AngelFesData, StarMapFesData } from './festivals';

/**
 * The festival travels with each task because an item knows nothing but its own data, and needs
 * the festival for its texts and for the claim.
 */
interface FestivalRow {
  festival: FestivalData;
  task: FestivalTask;
}

class FestivalTaskItem extends BaseItem<FestivalRow> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    TaskTitle: child<UIText>(),
    Progress: child<UIProgressBar>(),
    BtnOper: child<CommonButtonBuy>(),
    RedPoint: child<RedPoint>(),
    Got: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnOper.onClick(this.OnClickOper, this);
  }

  override SetData(row: FestivalRow): void {
    super.SetData(row);
    const { ItemCell, TaskTitle, Progress, BtnOper, RedPoint, Got } = this.viewNode;
    const { reward_item, desc, task_num, task_max, is_complete, is_done } = row.task;
    const { BtnComplete, BtnUnComplete } = row.festival.texts;
    ItemCell.SetData(Item.Create(reward_item, { is_num: true, is_click: true }));
    UH.SetText(TaskTitle, desc);
    Progress.max = task_max;
    Progress.value = task_num;
    Progress.title = `${task_num}/${task_max}`;
    BtnOper.SetTitle(is_complete ? BtnComplete : BtnUnComplete);
    // The grey is only a look: a click on an unfinished task still reaches OnClickOper, which
    // answers with a hint.
    BtnOper.greyed = !is_complete;
    BtnOper.visible = !is_done;
    // The same condition as behind GetTabRed, so a tab has its dot exactly while one of its tasks
    // shows one.
    RedPoint.SetNum(is_complete && !is_done);
    Got.visible = is_done;
  }

  private OnClickOper(): void {
    const { festival, task } = this.GetData();
    // Claimed tasks don't get here, as SetData hides their button; what is left is either ready to
    // claim or unfinished.
    if (task.is_complete) FestivalCtrl.Inst().SendClaim(festival, task.task_id);
    else PublicPopupCtrl.Inst().Center(festival.texts.TaskUnComplete);
  }
}

interface FestivalTabCfg extends TabCfg {
  tab: FestivalTab;
  red: number;
}

class FestivalTabItem extends CommonBoard5Tab {
  override SetData(tab: FestivalTabCfg): void {
    super.SetData(tab);
    this.dot.SetNum(tab.red);
  }
}

/** The tasks of a festival, in a tab for each list that has any. */
abstract class FestivalView extends BaseView {
  protected override extendsCfg = [
    { ResName: 'TaskItem', ExtendsClass: FestivalTaskItem },
    { PkgName: 'CommonBoard', ResName: 'ButtonTab', ExtendsClass: FestivalTabItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TagList: child<UIList>(),
    TaskList: child<UIList>(),
    TimeShow: child<TimeMeter>(),
  };
  /**
   * The list on show; undefined before the first Flush and while neither list has a task.
   */
  private selected: FestivalTab | undefined;

  protected abstract readonly festival: FestivalData;

  override InitData(): void {
    const { festival } = this;
    const { Board, TagList } = this.viewNode;
    // Forgets the tab of an earlier opening, so that Flush picks the first one again.
    this.selected = undefined;
    Board.SetData(new BoardData(this, festival.texts.Title));
    // Only the click handler is set here; the tabs themselves come with Flush.
    TagList.SetData(null, (item: FestivalTabItem) => this.choose((item.GetData() as FestivalTabCfg).tab), -1);
    this.AddSmartDataCare(festival.flush_info, () => this.Flush());
    this.Flush();
  }

  private choose(tab: FestivalTab): void {
    // A second click on the open tab must not throw the player back to the top of the list.
    if (tab === this.selected) return;
    this.selected = tab;
    this.FlushTasks();
    this.viewNode.TaskList.scrollToView(0);
  }

  private Flush(): void {
    const { festival } = this;
    const { TagList, TimeShow } = this.viewNode;
    // Tabs are left out when their list is empty, so a tab's place and its number can differ: with
    // tasks in list 2 alone, the only tab stands at index 0 and takes its title from `TagName[1]`.
    const tabs = festivalTabs
      .filter((tab) => festival.GetTaskList(tab).length > 0)
      .map(
        (tab): FestivalTabCfg => ({
          tab,
          titleName: festival.texts.TagName[tab - 1]!,
          red: festival.GetTabRed(tab),
        }),
      );
    // Keeps the player's tab through a refresh, for instance after a claim, and moves to the first
    // tab only when the chosen one is gone.
    if (!tabs.some(({ tab }) => tab === this.selected)) this.selected = tabs[0]?.tab;
    TagList.SetData(tabs);
    // Looked up by tab number because of the left-out tabs; with no tabs at all it is -1, which
    // selects nothing.
    TagList.selectedIndex = tabs.findIndex(({ tab }) => tab === this.selected);
    showTimeLeft(TimeShow, festival.GetEndTime());
    this.FlushTasks();
  }

  private FlushTasks(): void {
    const { festival, selected } = this;
    // Without a selected tab the list is emptied, so no tasks from before stay in view.
    const tasks = selected === undefined ? [] : festival.GetTaskList(selected);
    this.viewNode.TaskList.SetData(tasks.map((task): FestivalRow => ({ festival, task })));
  }
}

/**
 * Both windows share the package, layer and mask; the name alone tells them apart.
 */
const registration = (ViewName: string) => ({
  UIPackName: 'Festival',
  ViewName,
  LayerType: ViewLayer.Normal,
  ViewMask: ViewMask.BgBlockClose,
});

@registView
export class AngelFesView extends FestivalView {
  protected override viewRegcfg = registration('AngelFesView');
  protected readonly festival = AngelFesData.Inst();
}

@registView
export class StarMapFesView extends FestivalView {
  protected override viewRegcfg = registration('StarMapFesView');
  protected readonly festival = StarMapFesData.Inst();
}
