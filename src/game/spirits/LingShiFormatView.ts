/*
 * Shows one spirit for one slot: its cell, name, level, field, and a single list in which
 * attribute lines come before skill lines. InitData keeps the id and the slot, hooks up the button
 * and the data listener, then calls flush. Each change of FlushData runs flush again, which reads
 * everything afresh from LingShiData by id. The button hands id and slot to wear, and the view
 * closes only if that call reports success.
 */
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GetLingShiAttrShow } from './attrShow';
import type { LingShiCell } from './LingShiCell';
import { LingShiConfig } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import { GetLingShiSkillAttrShow } from './skillShow';
import { wear } from './wearing';

const nameColors: Readonly<Record<number, string | undefined>> = { 1: '#D3DBEE', 2: '#F3AC01' };

class LingShiFormatViewAttrItem extends BaseItem<string> {
  override viewNode = { TxtAttr: child<UIText>() };

  override SetData(text: string): void {
    UH.SetText(this.viewNode.TxtAttr, text);
  }
}

/** What a spirit gives, and the button that puts it into a slot or takes it off. */
@registView
export class LingShiFormatView extends BaseView<{ id: number; index: number } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'LingShiFormat',
    ViewName: 'LingShiFormatView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'AttrItem', ExtendsClass: LingShiFormatViewAttrItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<LingShiCell>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    FieldBg: child<UILoader>(),
    TxtField: child<UIText>(),
    List: child<UIList>(),
    BtnFight: child<CommonButtonBuy>(),
  };
  private id = 0;
  private slot = 0;

  /**
   * The default stands in when the view is opened without parameters. Both fields must be set
   * before flush runs at the end, since it looks up the spirit by id and compares slots.
   */
  override InitData({ id, index }: { id: number; index: number } = { id: 0, index: 0 }): void {
    this.id = id;
    this.slot = index;
    this.viewNode.Board.SetData(new BoardData(this));
    this.viewNode.BtnFight.onClick(this.onFight, this);
    this.AddSmartDataCare(LingShiData.Inst().FlushData, () => this.flush(), 'FlushLingShiInfo');
    this.flush();
  }

  private flush(): void {
    const data = LingShiData.Inst();
    const spirit = data.GetLingShiInfoById(this.id);
    // An id without a row leaves the nodes as they are, and the button title is not set either.
    if (spirit === undefined) return;
    const { Cell, TxtName, TxtLevel, FieldBg, TxtField, List, BtnFight } = this.viewNode;
    const { color, att_field } = spirit;
    const info = data.GetLingShiInfo(this.id);
    const { LevelShow, BtnFight0, BtnFight1, BtnFight2 } = Language.LingShi;
    Cell.SetData(spirit);
    UH.SetText(TxtName, spirit.name, nameColors[color]);
    // A spirit that the player doesn't own has no info and is shown at level 0.
    UH.SetText(TxtLevel, Format(LevelShow, info?.level ?? 0));
    UH.SpriteName(FieldBg, 'LingShiFormat', LingShiConfig.CellAttrBg[att_field] ?? '');
    UH.SetText(TxtField, LingShiConfig.AttrNames[att_field], LingShiConfig.AttrColors[att_field]);
    // Puts a full-width colon before the first sign, and `$&` keeps the sign itself: 'Attack+5'
    // becomes 'Attack：+5'. The pattern has no global flag, so later signs in the same line stay
    // untouched.
    const lines = GetLingShiSkillAttrShow(spirit, info).map((line) => line.replace(/[+-]/, '：$&'));
    List.SetData([...GetLingShiAttrShow(spirit, info).map(attrText), ...lines]);
    const slot = data.GetLingShiWearingIndex(this.id);
    // The slot of this view is tested first, since it would also pass the test for 0 or more.
    // Opened for slot 1, a spirit worn in slot 1 gives BtnFight1, one worn in slot 2 gives
    // BtnFight2, and a negative index, meaning not worn, gives BtnFight0.
    BtnFight.SetTitle(slot === this.slot ? BtnFight1 : slot >= 0 ? BtnFight2 : BtnFight0);
  }

  private onFight(): void {
    if (wear(this.id, this.slot)) this.closeView();
  }
}
