/*
 * Shows what the emperor's level grants now and after the next raise, and sends the request for
 * that raise. A new level redraws the whole page, while a change in the bag redraws only the cost.
 * A tap sends the request through the controller, and the level that the server returns reaches
 * the page by way of EmperorImproveData. Both lists get the same changes, and their cell classes
 * pick the side to show.
 */
import type { AttChangeData } from '#config/helpers/AttrEntry';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { ItemAmount } from '#config/tables/cells';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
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
import { EmperorImproveCtrl } from './EmperorImproveCtrl';
import { EmperorImproveData } from './EmperorImproveData';

/**
 * One attribute with its value at the current level.
 */
class EmperorImproveAttrCell extends BaseItem<AttChangeData> {
  override viewNode = { Name: child<UIText>(), Value: child<UIText>() };

  /**
   * The number to print. SetData calls it, so a subclass changes the side shown by overriding this
   * alone.
   */
  protected shown({ cur_num }: AttChangeData): number {
    return cur_num;
  }

  override SetData(change: AttChangeData): void {
    super.SetData(change);
    UH.SetText(this.viewNode.Name, AttrListName[change.type]);
    UH.SetText(this.viewNode.Value, AttrHelper.Percent(change.type, this.shown(change)));
  }
}

/**
 * The same attribute at the next level, with an arrow where it grows.
 */
class EmperorImproveAttrUpCell extends EmperorImproveAttrCell {
  /**
   * This field replaces the one of the base class, so Name and Value have to be listed again for
   * the inherited SetData.
   */
  override viewNode = { Name: child<UIText>(), Value: child<UIText>(), ImgUp: child<UIObject>() };

  protected override shown({ next_num }: AttChangeData): number {
    return next_num;
  }

  override SetData(change: AttChangeData): void {
    super.SetData(change);
    // From 0 to 500 the arrow shows; at the highest level both numbers are equal and it stays
    // hidden.
    this.viewNode.ImgUp.visible = change.next_num > change.cur_num;
  }
}

/** Raises the emperor's level: what it grants now and at the next level, and what that costs. */
@registView
export class EmperorImproveView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EmperorImprove',
    ViewName: 'EmperorImproveView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'EmperorImproveAttrCell', ExtendsClass: EmperorImproveAttrCell },
    { ResName: 'EmperorImproveAttrUpCell', ExtendsClass: EmperorImproveAttrUpCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnUp: child<CommonButtonBuy>(),
    ListAttrCur: child<UIList>(),
    ListAttrUp: child<UIList>(),
    CurLevel: child<UIText>(),
    NextIcon: child<UIObject>(),
    NextLevel: child<UIText>(),
    MaxTip: child<UIText>(),
    GpConsume: child<UIObject>(),
    ConsumeIcon: child<UILoader>(),
    ConsumeNum: child<UIText>(),
    GpCurr: child<UIObject>(),
    CurrIcon: child<UILoader>(),
    CurrNum: child<UIText>(),
  };

  override InitData(): void {
    const { Board, BtnUp } = this.viewNode;
    Board.SetData(new BoardData(this, Language.EmperorImprove.title));
    BtnUp.onClick(this.OnClickUp, this);
    // The level itself is a plain field that nobody can watch. The counter grows with every
    // SetEmperorImproveLevel, so the page is redrawn even when the level stays the same.
    this.AddSmartDataCare(EmperorImproveData.Inst().FlushData, () => this.FlushPage(), 'flush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCost(), 'OtherChange');
    this.FlushPage();
  }

  /** Nothing at the highest level. */
  private get cost(): ItemAmount | undefined {
    // The row of level n holds the price for reaching n, so at level 0 this reads the row of level
    // 1. Past the last row it is undefined, and the callers take that as the highest level.
    const data = EmperorImproveData.Inst();
    return data.GetConsumeCfg(data.GetLevel() + 1)?.up_order[0];
  }

  /**
   * Redraws everything that depends on the level, the cost included.
   */
  private FlushPage(): void {
    const { ListAttrCur, ListAttrUp, CurLevel, NextIcon, NextLevel, MaxTip, GpConsume, GpCurr } =
      this.viewNode;
    const data = EmperorImproveData.Inst();
    const level = data.GetLevel();
    const isMax = data.IsMaxLevel();
    // Level 0 has no row, so its gains are an empty list.
    const current = data.GetConsumeCfg(level)?.up_att ?? [];
    // Past the last level the current gains stand in for the next ones, so both lists still have
    // rows and no arrow shows.
    const next = data.GetConsumeCfg(level + 1)?.up_att ?? current;
    const changes = AttrHelper.AttrChangeData(current, next);
    const { LevelShow } = Language.Common;
    UH.SetText(CurLevel, Format(LevelShow, level));
    UH.SetText(NextLevel, Format(LevelShow, level + 1));
    ListAttrCur.SetData(changes);
    ListAttrUp.SetData(changes);
    MaxTip.visible = isMax;
    // The text of the next level was set above even at the highest level; hiding it here keeps a
    // level that does not exist off the page.
    for (const part of [NextIcon, NextLevel, GpConsume, GpCurr]) part.visible = !isMax;
    this.FlushCost();
  }

  /**
   * Runs by itself when the bag changes and at the end of FlushPage, since a new level has a new
   * price.
   */
  private FlushCost(): void {
    const { BtnUp, ConsumeIcon, ConsumeNum, CurrIcon, CurrNum } = this.viewNode;
    const { cost } = this;
    // Grey is only a look: the button still takes taps, and OnClickUp tells the player why nothing
    // is raised.
    BtnUp.greyed = cost === undefined || Item.GetNum(cost.item_id) < cost.num;
    // At the highest level there is no item to draw, and FlushPage has hidden these parts.
    if (cost === undefined) return;
    const icon = Item.GetIconId(cost.item_id);
    UH.SetIcon(ConsumeIcon, icon, ICON_TYPE.ITEM);
    UH.SetIcon(CurrIcon, icon, ICON_TYPE.ITEM);
    UH.SetText(ConsumeNum, cost.num);
    UH.SetText(CurrNum, DataHelper.ConverMoney(Item.GetNum(cost.item_id)));
  }

  /**
   * Answers a tap in one of three ways: a notice at the highest level, mayPay's refusal when the
   * item is short, or the request.
   */
  private OnClickUp(): void {
    const { cost } = this;
    const popups = PublicPopupCtrl.Inst();
    if (cost === undefined) popups.Center(Language.EmperorImprove.MaxTip);
    else if (mayPay(cost.item_id, cost.num)) {
      const data = EmperorImproveData.Inst();
      // The level is kept as it was at the tap. The request counts as answered once the level
      // differs from it, and until then a second tap sends nothing more.
      const level = data.GetLevel();
      askOnce(
        'EmperorImprove',
        data.FlushData,
        () => data.GetLevel() !== level,
        () => EmperorImproveCtrl.Inst().SendReq(),
      );
    }
  }
}
