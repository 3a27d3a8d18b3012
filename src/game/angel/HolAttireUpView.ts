/*
 * Shows the piece in one slot with its attributes and costs, and asks for the next piece on a
 * click. The slot is fixed when the view opens, while the piece is read from AngelData each time.
 * The click changes nothing on show by itself: the answer arrives as a change of result_info, and
 * FlushAll then compares the piece with the one drawn before. A change of the bag redraws the cost
 * numbers alone.
 */
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagData } from '#game/bag/BagData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { HuanHuaAttCell } from '#game/widgets/HuanHuaAttCell';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child, childList } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { AngelCtrl } from './AngelCtrl';
import { AngelData } from './AngelData';
import { AngelReqType } from './AngelReqType';
import { HolAttireCostCell } from './HolAttireCostCell';

const levelEffect = 4164014;

/** Turns the piece in a slot of holy attire into the next one. */
@registView
export class HolAttireUpView extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'AngelHolAttire',
    ViewName: 'HolAttireUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'HolAttireCell', ExtendsClass: HuanHuaAttCell },
    { PkgName: 'CommonItem', ResName: 'CostCell', ExtendsClass: HolAttireCostCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<ItemCell>(),
    AttrList: child<UIList>(),
    GpCost: child<UIObject>(),
    BtnUp: child<UIObject>(),
    ImgMax: child<UIObject>(),
    UIEffectShow: child<UIEffectShow>(),
    Cost: childList<HolAttireCostCell>(2),
  };
  private position = 0;
  /** The piece that was shown last. */
  private shown: number | undefined;

  override InitData(position: number): void {
    this.position = position;
    // Undefined rather than 0, since 0 is an empty slot. The first drawing thus stays silent,
    // while going from 0 to a first piece still plays the effect.
    this.shown = undefined;
    this.viewNode.Board.SetData(new BoardData(this));
    this.viewNode.BtnUp.onClick(this.onUp, this);
    this.AddSmartDataCare(AngelData.Inst().result_info, () => this.FlushAll(), 'is_change');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCurr(), 'OtherChange');
    this.FlushAll();
  }

  private get piece(): number {
    return AngelData.Inst().Info.angelEquipId[this.position] ?? 0;
  }

  FlushAll(): void {
    const { Board, Cell, AttrList, GpCost, ImgMax, Cost, UIEffectShow } = this.viewNode;
    const data = AngelData.Inst();
    const { piece, position } = this;
    const item = data.GetEquipCellData(position);
    const isMax = data.IsEquipMax(position);
    Board.SetTitle(item.Name());
    Cell.SetData(item);
    AttrList.SetData(data.GetNextEquipAttList(position));
    GpCost.visible = !isMax;
    ImgMax.visible = isMax;
    // There are two cost cells, so the list may have two entries at most. An item_id of 0 marks an
    // entry without a cost, whose cell is hidden and not filled.
    for (const [index, cost] of data.GetEquipUpCost(position).entries()) {
      Cost[index]!.visible = !isMax && cost.item_id !== 0;
      if (cost.item_id !== 0) Cost[index]!.SetData(cost);
    }
    // A flush may come from a change elsewhere on the angel. Going from 31001 to 31002 plays the
    // effect; finding 31002 again doesn't.
    if (this.shown !== undefined && this.shown !== piece) {
      UIEffectShow.PlayEff(levelEffect);
      AudioManager.Inst()?.Play(AudioTag.ShengJi);
    }
    this.shown = piece;
  }

  /** Answers the first item of which the bag has too little. */
  FlushCurr(): number | undefined {
    // Hidden cells may hold an old cost or none, so they are left out; at the last piece that
    // leaves none and nothing is lacking.
    const costs = this.viewNode.Cost.filter(({ visible }) => visible);
    // The map finishes before find starts, so every visible number is redrawn even when the first
    // item is already short.
    return costs.map((cost) => cost.FlushNum()).find((itemId) => itemId !== undefined);
  }

  onUp(): void {
    const lacking = this.FlushCurr();
    if (lacking !== undefined) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(lacking);
      return;
    }
    // Both are kept from the moment of the click. The request counts as answered once the slot
    // holds another id than this one, and the key names the slot to keep requests for different
    // slots apart.
    const { piece, position } = this;
    askOnce(
      `angel piece ${position}`,
      AngelData.Inst().result_info,
      () => (AngelData.Inst().Info.angelEquipId[position] ?? 0) !== piece,
      () => AngelCtrl.Inst().SendAngelReq(AngelReqType.EQUIP_LEVEL_UP, position),
    );
  }
}
