/*
 * Draws the gem picked in the view and sends the request that raises it a level. The inherited
 * `picked` is the state both halves share: showPicked draws it, with undefined standing for no
 * choice, and onUp reads it when the button is tapped. The request goes through askGems, which
 * gets the item id and a callback that sends. A second button leads to GemAtelierOneKeyView, where
 * several gems can be raised at once.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { gemsOfStep } from './GemAtelierConfig';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierOneKeyView } from './GemAtelierOneKeyView';
import { GemPickView } from './GemPickView';
import { GemShowItem } from './GemShowItem';
import { GemShowPart } from './GemShowPart';

/** Makes a gem of the next level from three equal ones. */
@registView
export class GemAtelierGemUpView extends GemPickView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierUpGrade',
    ViewName: 'GemAtelierGemUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
    { ResName: 'GemShowPart', ExtendsClass: GemShowPart },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    GemShow: child<GemShowPart>(),
    GemList: child<UIList>(),
    BtnUp: child<UIButton>(),
    BtnOneKey: child<UIButton>(),
    next_name: child<UIText>(),
    need_num_show: child<UIText>(),
    can_level_up: child<UIObject>(),
  };

  override InitData(): void {
    super.InitData();
    const { Board, BtnUp, BtnOneKey } = this.viewNode;
    Board.SetData(new BoardData(this, Language.GemAtelier.UpGradeTitle));
    BtnUp.onClick(this.onUp, this);
    BtnOneKey.onClick(() => ViewManager.Inst().OpenView(GemAtelierOneKeyView));
  }

  protected override showPicked(): void {
    const { GemShow, next_name, need_num_show, can_level_up } = this.viewNode;
    const { picked } = this;
    GemShow.SetData(picked);
    for (const text of [next_name, need_num_show]) text.visible = picked !== undefined;
    // The mark needs at least gemsOfStep of the picked gem in the bag: with a step of 3, a count
    // of 3 shows it and 2 hides it.
    can_level_up.visible = picked !== undefined && Item.GetNum(picked.item_id) >= gemsOfStep;
    if (picked === undefined) return;
    UH.SetText(next_name, Item.GetName(picked.item_id));
    UH.SetText(need_num_show, Format(Language.GemAtelier.GemUpNeed, gemsOfStep, picked.level));
  }

  private onUp(): void {
    const { picked } = this;
    if (picked === undefined) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.GemUpEmpty);
      return;
    }
    // The id is copied out of `picked`, so the callback still names this gem if the pick is
    // cleared or changed before it runs.
    const { item_id } = picked;
    const send = () => GemAtelierCtrl.Inst().SendCSGemReq(GEM_ATELIER_REQ_TYPE.LEVEL_UP, item_id);
    // askGems comes first, and the count is looked at just when it returns a true value. With too
    // few gems in the bag the pick stays on show.
    if (askGems([item_id], send) && Item.GetNum(item_id) >= gemsOfStep) this.picked = undefined;
  }
}
