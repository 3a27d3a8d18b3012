/*
 * Sums up the worn artifact and the bonus of each quality, with a button to the full view.
 * InitData reads the store once and registers no listener, so later changes don't show until it is
 * opened again. The rows compute their bonus themselves through collectionBonus; the artifact's
 * picture, name and description come from its table row.
 */
import { Language } from '#config/Language';
import type { ShenQiActivationAttRow } from '#config/tables/collections';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { bonusText, collectionBonus, levelText, presentRow } from './artifacts';
import { ShenQiData } from './ShenQiData';
import { showArtifactName } from './showArtifactName';

class ShenQiEnterViewShowItem extends BaseItem<ShenQiActivationAttRow> {
  override viewNode = { QuaSp: child<UILoader>(), QuaLevel: child<UIText>(), AttrShow: child<UIText>() };

  override SetData(row: ShenQiActivationAttRow): void {
    const { QuaSp, QuaLevel, AttrShow } = this.viewNode;
    const { ShenQiEnter } = Language.ShenQi;
    const bonus = collectionBonus(row);
    // The bonus, or the text for having none, is not shown by itself but set into the sentence of
    // the quality, so this field is never left without an explanation.
    const text = bonus.total > 0 ? bonusText(bonus) : ShenQiEnter.NoQuaLevel;
    UH.SpriteName(QuaSp, 'ShenQiEnter', `PinZhi${row.type}`);
    UH.SetText(QuaLevel, Format(ShenQiEnter.QuaLevel[row.type]!, bonus.total));
    UH.SetText(AttrShow, Format(ShenQiEnter.AttrShow[row.type]!, text));
  }
}

/** The worn artifact at a glance; leads on to all of them. */
@registView
export class ShenQiEnterView extends BaseView {
  /**
   * ShenQiCtrl opens this view by the same string as ViewName, so a new name has to be changed in
   * both places.
   */
  protected override viewRegcfg = {
    UIPackName: 'ShenQiEnter',
    ViewName: 'ShenQiEnterView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: ShenQiEnterViewShowItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnEnter: child<UIObject>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    DescShow: child<UIText>(),
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    ShowList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnEnter, NameShow, LevelShow, DescShow, QuaIcon, Icon, ShowList } = this.viewNode;
    const data = ShenQiData.Inst();
    // With nothing worn the id is -1, which becomes 0 here, so the view falls back to artifact 0
    // instead of looking up a row that can't exist. ShenQiCtrl opens this view only while
    // something is worn.
    const worn = Math.max(0, data.wearingId);
    const row = presentRow(worn);
    Board.SetData(new BoardData(this));
    BtnEnter.onClick(() => ViewManager.Inst().OpenView('ShenQiView'));
    ShowList.SetData(data.GetShenQiAttrShowList());
    // An artifact the server has not told of yields a blank record, so this needs no check of its
    // own.
    UH.SetText(LevelShow, levelText(data.GetShenQiInfoById(worn).level));
    // The list, the button and the level don't depend on the row and are set before this; without
    // a row just the name, pictures and description stay unfilled.
    if (row === undefined) return;
    showArtifactName(NameShow, row);
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${row.quality}`);
    UH.SetIcon(Icon, row.icon, ICON_TYPE.ShenQi);
    UH.SetText(DescShow, row.dec);
  }
}
