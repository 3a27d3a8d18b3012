/*
 * Shows the day's tasks, with one item set apart for the first and a list for the others, and a
 * countdown to the refresh. `Flush` redraws all of it from `KnightCardData`, and runs on opening,
 * when `Info` is notified and when the countdown calls back. A click on a task sends a request
 * through `KnightCardCtrl` and changes nothing on the page; the new state comes back with the next
 * info.
 */
import { Language } from '#config/Language';
import type { KnightZhengRow } from '#config/tables/stages';
import { TimeFormatType } from '#config/time/TimeFormat';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { KnightCardCtrl } from './KnightCardCtrl';
import { KnightCardData } from './KnightCardData';
import { KnightCartTaskType } from './KnightCartTaskType';

/** A task with its reward. */
class KnightCardViewItem extends BaseItem<KnightZhengRow> {
  override viewNode = {
    DescShow: child<UIText>(),
    BtnGet: child<CommonButtonBuy>(),
    CellShow: child<ItemCell>(),
    Received: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Button and mark share one handler, since just one of them is visible at a time: the button
    // asks for the reward, the mark answers that it was taken.
    this.viewNode.BtnGet.onClick(this.OnClickGet, this);
    this.viewNode.Received.onClick(this.OnClickGet, this);
  }

  /**
   * An online task with parameter 5 puts the 5 into its text and shows the number on its reward; a
   * recharge task has a fixed text and shows no number. Once fetched, the mark replaces both text
   * and button.
   */
  override SetData(task: KnightZhengRow): void {
    super.SetData(task);
    const { DescShow, BtnGet, CellShow, Received } = this.viewNode;
    const { BtnGetedShow, BtnGetShow, ZaiXian, ChongZhi } = Language.KnightCard;
    const isOnline = task.task_type === KnightCartTaskType.ONLINE;
    const isFetched = KnightCardData.Inst().IsRewardFetched(task.seq);
    UH.SetText(DescShow, isOnline ? Format(ZaiXian, task.parameter) : ChongZhi);
    DescShow.visible = !isFetched;
    Received.visible = isFetched;
    BtnGet.SetTitle(isFetched ? BtnGetedShow : BtnGetShow);
    BtnGet.greyed = !KnightCardData.Inst().IsRewardCanFetch(task);
    BtnGet.visible = !isFetched;
    CellShow.SetData(Item.Create(task.guanggao_item, { is_num: isOnline }));
  }

  private OnClickGet(): void {
    const task = this.GetData();
    const data = KnightCardData.Inst();
    // Fetched is checked first, because a fetched task still meets its condition and would
    // otherwise be asked for again. A task that is not done yet falls through both branches, and
    // the click does nothing.
    if (data.IsRewardFetched(task.seq)) PublicPopupCtrl.Inst().Center(Language.KnightCard.GetedTips);
    else if (data.IsRewardCanFetch(task)) {
      // The key holds the `seq`, so that asking for one task is kept apart from asking for
      // another. Whether it is done is read from the server's flags.
      askOnce(
        `knight card ${task.seq}`,
        data.ResultData,
        () => data.IsRewardFetched(task.seq),
        () => KnightCardCtrl.Inst().SendFetchReward(task.seq),
      );
    }
  }
}

/** The knight card: rewards of the day for time online and for a recharge. */
@registView
export class KnightCardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'KnightCard',
    ViewName: 'KnightCardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Two looks of an item, one behaviour.
   */
  protected override extendsCfg = [
    { ResName: 'KnightCardItem1', ExtendsClass: KnightCardViewItem },
    { ResName: 'KnightCardItem2', ExtendsClass: KnightCardViewItem },
  ];
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    ShowItem: child<KnightCardViewItem>(),
    ShowList: child<UIList>(),
    GpTime: child<UIObject>(),
    TimeShow: child<TimeMeter>(),
  };

  override InitData(): void {
    const { BtnClose, TimeShow } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    // Set before the first `Flush`, which may already start the countdown.
    TimeShow.SetCallBack(() => this.Flush());
    this.AddSmartDataCare(KnightCardData.Inst().ResultData, () => this.Flush(), 'Info');
    this.Flush();
  }

  private Flush(): void {
    const { ShowItem, ShowList, GpTime, TimeShow } = this.viewNode;
    const { refreshTime } = KnightCardData.Inst().ResultData.Info;
    // Of tasks listed as A, B, C, the first goes to `ShowItem` and B, C to the list. With no tasks
    // the list is emptied, while `ShowItem` keeps what it last showed.
    const [first, ...others] = KnightCardData.Inst().GetKnightCardShowList();
    if (first !== undefined) ShowItem.SetData(first);
    ShowList.SetData(others);
    // A refresh time that is 0 or already past hides the countdown, and the meter is stopped below
    // so that an earlier one does not run on unseen.
    GpTime.visible = refreshTime > gameClock.server;
    if (GpTime.visible) {
      TimeShow.StampTime(refreshTime, TimeFormatType.TYPE_TIME_5, Language.KnightCard.TimeShow);
    } else {
      TimeShow.CloseCountDownTime();
    }
  }
}
