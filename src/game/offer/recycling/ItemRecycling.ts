/*
 * Shows the statue's level, progress and attributes, and opens the bag where offerings are picked.
 * Any change of the statue's info or of the bag runs one flush that redraws everything. That flush
 * compares the data with what was last shown, so the view itself finds out that an offering has
 * worked and plays the effect.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ItemRecyclingBag } from './ItemRecyclingBag';
import { ItemRecyclingData } from './ItemRecyclingData';

const helpText = 28;
const offeredEffect = 4164131;
const attrRows = 4;
const up = 1;

/** The statue that grows with what is offered to it, and gives the role attributes. */
@registView
export class ItemRecycling extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ItemRecycling',
    ViewName: 'ItemRecycling',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * The spread adds Attr1 to Attr4, Value1 to Value4 and AttrGroup1 to AttrGroup4. Their names are
   * built at run time, so flushAttrs reaches them through KeyVN.
   */
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnOpen: child<UIObject>(),
    ExpBar: child<UIProgressBar>(),
    Level: child<UIText>(),
    ExpValue: child<UIText>(),
    EffectShow: child<UIEffectShow>(),
    RedPoint: child<RedPoint>(),
    ...Object.fromEntries(
      Array.from({ length: attrRows }, (_, row) => row + 1).flatMap((row) => [
        [`Attr${row}`, child<UIText>()],
        [`Value${row}`, child<UIText>()],
        [`AttrGroup${row}`, child<UIObject>()],
      ]),
    ),
  };
  /**
   * Level and progress as last drawn. It is undefined until the first flush, so opening the view
   * celebrates nothing.
   */
  private shown: { level: number; exp: number } | undefined;

  override InitData(): void {
    const { Board, BtnOpen } = this.viewNode;
    Board.SetData(new BoardData(this, Language.ItemRecycling.Title, helpText));
    BtnOpen.onClick(() => ViewManager.Inst().OpenView(ItemRecyclingBag));
    this.AddSmartDataCare(ItemRecyclingData.Inst().FlushData, () => this.flush(), 'flush_info', 'flush_bag');
    this.flush();
  }

  private flush(): void {
    const data = ItemRecyclingData.Inst();
    const { level, exp } = data;
    const { RedPoint, Level, ExpBar, ExpValue } = this.viewNode;
    RedPoint.SetNum(data.GetRedPoint());
    // This has to run before the next line, which overwrites the old values that it compares with.
    this.celebrate();
    this.shown = { level, exp };
    const need = data.GetNeed();
    UH.SetText(Level, Format(Language.Common.LevelShow, level));
    // A need of 0 means there is no further level. The bar then gets 1 of 1 and stands full.
    ExpBar.max = need || 1;
    ExpBar.value = need === 0 ? 1 : exp;
    const { MaxLevel, ExpValue: progress } = Language.ItemRecycling;
    UH.SetText(ExpValue, need === 0 ? MaxLevel : Format(progress, exp, need));
    this.flushAttrs(level);
  }

  /** Shows what an offering has brought since the last time. */
  private celebrate(): void {
    const data = ItemRecyclingData.Inst();
    const { shown } = this;
    if (shown === undefined || (shown.level === data.level && shown.exp === data.exp)) return;
    this.viewNode.EffectShow.PlayEff(offeredEffect);
    if (shown.level === data.level) return;
    // Only the growth is announced: an attribute going from 50 to 80 pops up as 30. Old and new
    // are matched by place, so the table must keep the attributes in the same order at each level.
    // With no row for the old level the whole value counts as growth.
    const before = data.GetLevelCfg(shown.level)?.up_att ?? [];
    data.GetLevelCfg(data.level)?.up_att.forEach(({ type, add }, index) => {
      PublicPopupCtrl.Inst().CenterAttr2({ type, add: add - (before[index]?.add ?? 0) }, up);
    });
  }

  /** Before the first level its attributes stand there with nothing yet. */
  private flushAttrs(level: number): void {
    const data = ItemRecyclingData.Inst();
    // Level 0 borrows the row of level 1. A level without a row of its own falls back to the one
    // before it.
    const row = data.GetLevelCfg(Math.max(1, level)) ?? data.GetLevelCfg(level - 1);
    for (let index = 0; index < attrRows; index++) {
      const attr = row?.up_att[index];
      const place = index + 1;
      // Places beyond the row's attributes are hidden, and their texts are left alone.
      this.KeyVN<UIObject>(`AttrGroup${place}`).visible = attr !== undefined;
      if (attr === undefined) continue;
      UH.SetText(this.KeyVN(`Attr${place}`), AttrListName[attr.type]);
      // At level 0 the names come from the borrowed row but the values are shown as 0.
      const value = AttrHelper.Percent(attr.type, level === 0 ? 0 : attr.add);
      UH.SetText(this.KeyVN(`Value${place}`), `+${value}`);
    }
  }
}
