import { BagData } from '#game/bag/BagData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIButton } from '#platform/ui/UIButton';
import type { PB_EquipData } from '#proto';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { Glance } from '#ui/popups/Glance';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { BoxEquipItem, EquipAddAttCell, EquipAttCell } from './BoxEquipItem';

/** What the player has decided about a piece. */
const decision = 'piece of equipment';

/** Shows a piece beside the worn one of its slot. When the player puts it on, the two cards change places. */
export abstract class EquipCompareView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Box',
    ViewName: 'BoxEquipView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    BtnSale: child<CommonButtonBuy>(),
    BtnClose: child<UIButton>(),
    BtnEquip: child<CommonButtonBuy>(),
    BtnChange: child<UIButton>(),
    equip0: child<BoxEquipItem>(),
    equip1: child<BoxEquipItem>(),
  };
  protected override extendsCfg = [
    { ResName: 'EquipAttCell', ExtendsClass: EquipAttCell },
    { ResName: 'EquipAddAttCell', ExtendsClass: EquipAddAttCell },
    { ResName: 'BoxEquipItem', ExtendsClass: BoxEquipItem },
  ];
  /** The piece to decide on. */
  protected piece: PB_EquipData | undefined;
  private places!: readonly [worn: number, candidate: number];
  /** The cards have changed places: the piece stands on the first one. */
  private isSwapped = false;
  private isMoving = false;
  private readonly glance = new Glance();

  override InitListener(): void {
    const { equip0, equip1 } = this.viewNode;
    this.places = [equip0.y, equip1.y];
  }

  override InitData(): void {
    const { BtnClose, BtnSale, BtnEquip } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    BtnSale.onClick(this.OnClickSale, this);
    BtnEquip.onClick(this.OnClickEquip, this);
    this.piece = undefined;
    this.AddSmartDataCare(BagData.Inst().EquipmentData, () => this.fillCards());
  }

  /** Whether the player may choose between selling and decomposing. */
  protected get canDecompose(): boolean {
    return false;
  }

  /** What a finished change of places leads to. */
  protected onSwapped(): void {}
  abstract OnClickSale(): void;
  abstract OnClickEquip(): void;

  override CloseCallBack(): void {
    this.piece = undefined;
  }

  // ---- requests

  /**
   * An answer is awaited, also by the window before this one, the cards are on their way, or the next piece has only just
   * come: nothing can be pressed.
   */
  protected get isBusy(): boolean {
    return isUnanswered(decision) || this.isMoving || this.glance.isOn;
  }

  /** Sends one request at a time: its answer leaves another piece in the same place, or none. */
  protected request(record: object, pieceThere: () => PB_EquipData | undefined, send: () => void): void {
    askChange(decision, record, pieceThere, send);
  }

  // ---- cards

  /** `swaps`: the piece was worn until now, and the cards change places. */
  protected showPiece(piece: PB_EquipData, swaps: boolean): void {
    const { view, viewNode } = this;
    const movement = view!.getTransition('change_pos');
    const isNext = this.piece !== undefined;
    this.piece = piece;
    this.isSwapped = swaps && this.worn !== undefined;
    if (isNext && !this.isSwapped) this.glance.begin();
    this.isMoving = this.isSwapped;
    movement?.stop();
    [viewNode.equip0.y, viewNode.equip1.y] = this.places;
    this.fillCards();
    if (!this.isSwapped) return;
    movement?.play(() => {
      this.isMoving = false;
      this.onSwapped();
    });
  }

  protected get worn(): PB_EquipData | undefined {
    return this.piece && BagData.Inst().GetEquipItemInfo(this.piece.equipType);
  }

  /** A piece for an empty slot stands alone and can only be put on. */
  private fillCards(): void {
    const { piece, worn } = this;
    if (piece === undefined) return;
    const { equip0, equip1 } = this.viewNode;
    const [card, wornCard] = this.isSwapped ? [equip0, equip1] : [equip1, equip0];
    const pair = this.canDecompose ? 'choice' : 'pair';
    this.view!.getController('Cards')!.selectedPage = worn === undefined ? 'single' : pair;
    wornCard.visible = worn !== undefined;
    card.SetData({ equip_data: piece, cur_equip_data: worn });
    if (worn !== undefined) wornCard.SetData({ equip_data: worn });
  }
}
