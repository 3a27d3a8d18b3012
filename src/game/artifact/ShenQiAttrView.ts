/*
 * Lists, for each quality, the level total, the bonus it gives now and what the next step needs.
 * The view passes the table rows to its list once on opening, and each row works out its own bonus
 * from the artifacts through collectionBonus. It watches no data, so the numbers are those of the
 * moment it opened.
 */
import { Language } from '#config/Language';
import type { ShenQiActivationAttRow } from '#config/tables/collections';
import { Format } from '#framework/helpers/Format';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { bonusText, collectionBonus, isQualityFull } from './artifacts';
import { ShenQiData } from './ShenQiData';

class ShenQiAttrViewShowItem extends BaseItem<ShenQiActivationAttRow> {
  override viewNode = {
    QuaSp: child<UILoader>(),
    QuaLevel: child<UIText>(),
    AttrShow: child<UIText>(),
    NextLevel: child<UIText>(),
    DescShow: child<UIText>(),
  };

  override SetData(row: ShenQiActivationAttRow): void {
    const { QuaSp, QuaLevel, AttrShow, NextLevel, DescShow } = this.viewNode;
    const { ShenQiAttr, ShenQiInfo } = Language.ShenQi;
    const bonus = collectionBonus(row);
    const isActive = bonus.total > 0;
    // The gain of one step is written like a bonus, then the first plus sign gets the Chinese word
    // for "extra" before it, so "+5" becomes "额外+5". A row without up_att counts as a gain of 0.
    const step = bonusText({ type: bonus.type, value: row.up_att[0]?.add ?? 0 }).replace('+', '额外+');
    UH.SpriteName(QuaSp, 'ShenQiAttr', `PinZhi${row.type}`);
    UH.SetText(QuaLevel, Format(ShenQiAttr.QuaLevel[row.type]!, bonus.total));
    UH.SetText(AttrShow, isActive ? bonusText(bonus) : '');
    const next = isActive ? Format(ShenQiAttr.NextLevel, bonus.missing) : ShenQiAttr.NextLevel0;
    // Being full wins over both other texts; below that, an active bonus names the levels still
    // missing, and a total of 0 gets the text for a bonus not yet begun.
    UH.SetText(NextLevel, isQualityFull(row.type) ? ShenQiInfo.Max : next);
    UH.SetText(DescShow, Format(ShenQiAttr.DescShow[row.type]!, row.level_interval, step));
  }
}

/** Explains what the levels of each quality add. */
@registView
export class ShenQiAttrView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ShenQiAttr',
    ViewName: 'ShenQiAttrView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Cells made from the resource ShowItem get the row class above, so the name has to match the
   * one in the UI package.
   */
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: ShenQiAttrViewShowItem }];
  protected override viewNode = { Board: child<CommonBoard2>(), ShowList: child<UIList>() };

  override InitData(): void {
    const { Board, ShowList } = this.viewNode;
    Board.SetData(new BoardData(this));
    ShowList.SetData(ShenQiData.Inst().GetShenQiAttrShowList());
  }
}
