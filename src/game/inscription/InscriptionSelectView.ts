/*
 * Shows the inscriptions for the slot on show and lets the player put one on or take it off. Each
 * row hands its candidate to change, which sends the request and, when askOnce reports success,
 * tells each attribute gained or lost. The view makes its list anew whenever flush_info reports a
 * change. Which slot is meant comes from InscriptionData, so it has to be set there before the
 * window opens.
 */
import { Language } from '#config/Language';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard4 } from '#ui/frames/CommonBoard4';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { exchangedAttrs } from './exchangedAttrs';
import { InscriptionCtrl } from './InscriptionCtrl';
import { InscriptionData, none } from './InscriptionData';
import { RUNE_REQ_TYPE } from './RUNE_REQ_TYPE';
import { type Candidate, GetCurSelectItem, GetSelectList } from './slotRules';

const helpText = 23;

/** The name in the colour of its quality. */
export const qualityName = (name: string, color: number): string =>
  ColorStr(name, QualityColorStr[color] ?? '');

/** Changes what the slot on show wears, and tells what that has brought. */
function change(candidate: Candidate, isOn: boolean): void {
  const data = InscriptionData.Inst();
  const slot = data.GetOperPos();
  const index = isOn ? candidate.index : none;
  // Worked out before the request goes, while the slot still wears the old inscription. Replacing
  // 5 of one type and 2 of another by 8 of the first gives +3 and -2.
  const changes = exchangedAttrs(GetCurSelectItem(slot)?.atts ?? [], isOn ? candidate.atts : []);
  // The change has come through when the slot wears the wanted index, which is none after taking
  // off.
  askOnce(
    `inscription slot ${slot}`,
    data.flush_info,
    () => data.GetWornIndex(slot) === index,
    () => {
      if (isOn) InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.WEARRUNE, slot, index);
      else InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.OFFRUNE, slot);
    },
    (isDone) => {
      // tellAttrs takes size and direction apart, so -2 goes out as 2 with false. Each type has
      // its own call, since gains and losses can be mixed.
      if (isDone) for (const { type, add } of changes) tellAttrs([{ type, add: Math.abs(add) }], add > 0);
    },
  );
}

class InscriptionSelectItem extends BaseItem<Candidate> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    Name: child<UIText>(),
    item_level: child<UIText>(),
    AttrShow: child<UIText>(),
    Lock: child<UIText>(),
    with_attr: child<UIObject>(),
    BtnRemove: child<UIObject>(),
    BtnExchange: child<CommonButtonBuy>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handlers are set once for a row and ask for its data on the click, so they act on the
    // candidate that it holds by then.
    this.viewNode.BtnRemove.onClick(() => change(this.GetData(), false));
    this.viewNode.BtnExchange.onClick(() => change(this.GetData(), true));
  }

  override SetData(candidate: Candidate): void {
    super.SetData(candidate);
    const { ItemCell, Name, item_level, AttrShow, Lock, with_attr, BtnRemove, BtnExchange } = this.viewNode;
    const { id, name, color, level, attr_str, with_same, is_equiped, is_lock, unlock_level } = candidate;
    const { UnLockTips, BtnSEquip, BtnSExchange } = Language.Inscription;
    ItemCell.SetData(Item.Create({ item_id: id }, { is_click: false }));
    UH.SetText(Name, qualityName(name, color));
    UH.SetText(item_level, `Lv.${level}`);
    UH.SetText(AttrShow, attr_str);
    // Despite its name, is_lock is true when the tower is high enough. A row that is not worn
    // shows just one of three: with_attr if one like it is worn already, else Lock with the level
    // needed if the tower is too low, else BtnExchange.
    with_attr.visible = with_same && !is_equiped;
    Lock.visible = !is_lock && !with_attr.visible;
    UH.SetText(Lock, Format(UnLockTips, unlock_level));
    BtnRemove.visible = is_equiped;
    BtnExchange.visible = !is_equiped && !with_same && is_lock;
    // The title depends on the slot, not on the row: an empty slot equips, a filled one exchanges.
    const isEmpty = InscriptionData.Inst().GetBagPosFromOper() === none;
    BtnExchange.SetTitle(isEmpty ? BtnSEquip : BtnSExchange);
  }
}

/** What the slot on show could wear. */
@registView
export class InscriptionSelectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionSelect',
    ViewName: 'InscriptionSelectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'SelectItem', ExtendsClass: InscriptionSelectItem }];
  protected override viewNode = {
    Board: child<CommonBoard4>(),
    list: child<UIList>(),
    EmptyShow: child<UIObject>(),
  };
  /** What the slot wore when the window opened. */
  private mark = none;

  override InitData(): void {
    const data = InscriptionData.Inst();
    this.viewNode.Board.SetData(new BoardData(this, Language.Inscription.SelectTitle, helpText));
    this.mark = data.GetBagPosFromOper();
    this.AddSmartDataCare(data.flush_info, () => this.flush(), 'flushneed');
    this.flush();
  }

  private flush(): void {
    const { list, EmptyShow } = this.viewNode;
    const candidates = GetSelectList();
    list.SetData(candidates);
    EmptyShow.visible = candidates.length === 0;
  }

  override CloseCallBack(): void {
    const data = InscriptionData.Inst();
    const worn = data.GetBagPosFromOper();
    // Only the first and the last state count: going from none to 4 marks the effect, but going
    // from 4 to 7 and back, or from 4 to none, doesn't.
    if (worn !== none && worn !== this.mark) data.MarkShowEff();
  }
}
