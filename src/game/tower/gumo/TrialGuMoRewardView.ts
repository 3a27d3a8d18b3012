/*
 * Shows which daily reward each range of GuMo levels brings and lets the player claim today's. The
 * list of ranges is filled once when the window opens, while the claim area is redrawn by Flush
 * whenever GuMoListInfo changes. A click on the button sends the request, and the window changes
 * only when the record does.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TrialCtrl } from '../trial/TrialCtrl';
import { TrialData } from '../trial/TrialData';
import { CfgGuMoRewardShowList, type DayRewardGroup, GetDayRewardShow } from './guMoLevels';

/**
 * One range of neighbouring levels that share a daily reward.
 */
class TrialGuMoRewardViewShowItem extends BaseItem<DayRewardGroup> {
  override viewNode = { CellShow: child<ItemCell>(), DescShow: child<UIText>() };

  override SetData(group: DayRewardGroup): void {
    super.SetData(group);
    const { CellShow, DescShow } = this.viewNode;
    const { element, start, end } = group;
    const [reward] = element.day;
    // Only the first item of the day is shown; if the list is empty, the cell is given undefined
    // instead of an item.
    CellShow.SetData(reward && Item.Create(reward, { is_num: true }));
    // A range of one level shows a single number: start 4 and end 4 give 4, start 1 and end 3 give
    // 1-3.
    UH.SetText(
      DescShow,
      Format(Language.Trial.GuMoTower.RewardDescShow, start === end ? start : `${start}-${end}`),
    );
  }
}

/** What the levels of GuMo bring on every day, and the reward of today. */
@registView
export class TrialGuMoRewardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialGuMoReward',
    ViewName: 'TrialGuMoRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: TrialGuMoRewardViewShowItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ShowList: child<UIList>(),
    BtnArrowLeft: child<UIObject>(),
    BtnArrowRight: child<UIObject>(),
    CellShow: child<ItemCell>(),
    ConditionShow: child<UIText>(),
    Reward0: child<UIObject>(),
    GpGet: child<UIObject>(),
    BtnGet: child<CommonButtonBuy>(),
  };

  override InitData(): void {
    const { Board, ShowList, BtnArrowLeft, BtnArrowRight, ConditionShow, BtnGet } = this.viewNode;
    Board.SetData(new BoardData(this));
    // The ranges come from the config and not from the player's record, so Flush leaves this list
    // alone.
    ShowList.SetData(CfgGuMoRewardShowList());
    BtnArrowLeft.onClick(() => ShowList.scrollPane.page(-1, true));
    BtnArrowRight.onClick(() => ShowList.scrollPane.page(1, true));
    UH.SetText(ConditionShow, Language.Trial.GuMoTower.RewardConditionShow);
    BtnGet.onClick(this.OnClickGet, this);
    this.AddSmartDataCare(TrialData.Inst().ResultData, () => this.Flush(), 'GuMoListInfo');
    // Draws the present state at once, without waiting for a change of the record.
    this.Flush();
  }

  /**
   * A lastdayLevel of 0 shows Reward0 and hides GpGet; any higher level swaps the two. A dayReward
   * other than 0 means claimed, which greys the button and changes its title.
   */
  private Flush(): void {
    const { CellShow, Reward0, GpGet, BtnGet } = this.viewNode;
    const { DayRewardGet, DayRewardGeted } = Language.Trial.GuMoTower;
    const { lastdayLevel, dayReward } = TrialData.Inst().ResultData.GuMoListInfo;
    const [reward] = GetDayRewardShow();
    CellShow.SetData(reward && Item.Create(reward, { is_num: true }));
    Reward0.visible = lastdayLevel === 0;
    GpGet.visible = lastdayLevel > 0;
    BtnGet.greyed = dayReward !== 0;
    BtnGet.SetTitle(dayReward === 0 ? DayRewardGet : DayRewardGeted);
  }

  /**
   * The claim is settled once dayReward is no longer 0. Both functions read GuMoListInfo when they
   * run, so they see the record as it is then, not as it was at the click.
   */
  private OnClickGet(): void {
    const { ResultData } = TrialData.Inst();
    askOnce(
      'gumo day',
      ResultData,
      () => ResultData.GuMoListInfo.dayReward !== 0,
      () => TrialCtrl.Inst().SendGuMoPagodaReqDayReward(ResultData.GuMoListInfo.lastdayLevel),
    );
  }
}
