/*
 * Leads the player through the pieces one after another, on top of the comparison window of
 * `EquipCompareView`. A decision is only sent; what happens next is decided by `refresh`, when the
 * server's new `equip_info` arrives. It compares the piece at the current place with the one on
 * show and with the one just taken off, then ignores a repeat, shows a swapped piece or moves on.
 * When nothing is left, the view closes.
 */
import { Language } from '#config/Language';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { storedText, storeText } from '#framework/helpers/storage';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { PB_EquipData } from '#proto';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { regNewView } from '#ui/ViewRegistry';
import { isPaused, leaveAuto } from './autoOpening';
import { BoxCtrl } from './BoxCtrl';
import { BoxData } from './BoxData';
import { BoxReqType } from './BoxReqType';
import { CheckSale, sameEquip } from './compareEquip';
import { EquipCompareView } from './EquipCompareView';

/** The place of the piece that still lies in the box; kept pieces have indexes of the server. */
const IN_BOX = -1;

/** What came out of boxes: the player wears, sells or decomposes piece by piece, the kept ones first. */
@regNewView
export class BoxEquipView extends EquipCompareView {
  /**
   * Either `IN_BOX` or a server index. It stays the same through a swap, since the piece taken off
   * turns up at the place of the one put on.
   */
  private place = IN_BOX;
  /** The piece that gives way to the one being put on. */
  private takenOff: PB_EquipData | undefined;
  /** The piece on show was worn until now and the player wants such pieces sold. */
  private sellsTakenOff = false;
  /**
   * Remembered until the window closes, when it sets `MainAttrShow`.
   */
  private hasWorn = false;

  override InitListener(): void {
    super.InitListener();
    this.saleController?.onChanged(this.onAutoSale, this);
  }

  override InitData(): void {
    super.InitData();
    const { BtnEquip, BtnSale, BtnChange } = this.viewNode;
    // Anything but a stored '1', including nothing at all, means that selling by itself is off.
    const isAutoSale = storedText(LocalStorageHelper.EquipAutoSale()) === '1';
    if (this.saleController !== null) this.saleController.selectedIndex = isAutoSale ? 1 : 0;
    BtnChange.onClick(this.OnClickChange, this);
    hooks.guideAnchor('BoxEquipButton', BtnEquip);
    hooks.guideAnchor('BoxSaleButton', BtnSale);
    // These fields outlive a closing of the window, so a swap left unfinished the last time is
    // forgotten before the first `refresh`.
    this.takenOff = undefined;
    this.sellsTakenOff = false;
    this.hasWorn = false;
    this.AddSmartDataCare(BoxData.Inst().GetboxResultData(), () => this.refresh(), 'equip_info');
    this.showSaleState();
    this.refresh();
  }

  override CloseCallBack(): void {
    super.CloseCallBack();
    if (isPaused()) leaveAuto();
    if (this.hasWorn) PublicPopupData.Inst().MainAttrShow = true;
    hooks.guideAnchor('BoxEquipButton', null);
    hooks.guideAnchor('BoxSaleButton', null);
  }

  // ---- what is on show

  private refresh(): void {
    // Four outcomes are possible: the place is empty and the next piece follows; it holds the
    // piece taken off; it holds the same piece as before and nothing is done; or it holds another
    // piece, which is shown without being marked for sale.
    const { piece, takenOff } = this;
    const now = piece && this.pieceAt(this.place);
    // Checked ahead of the comparison with the piece on show: if the old and the new piece are
    // alike, the swap would otherwise pass for a repeat and the window would stay where it is.
    const isTakenOff = now !== undefined && takenOff !== undefined && sameEquip(now, takenOff);
    // The server also repeats what it has told before, as on a slow line or after a lost connection.
    if (now !== undefined && !isTakenOff && sameEquip(now, piece!)) return;
    // Cleared after the check for repeats, so that a repeated message does not lose the piece
    // while the answer to the swap is still to come.
    this.takenOff = undefined;
    if (now === undefined) {
      this.showNext();
      return;
    }
    // Set before the piece is shown, because `onSwapped` reads it.
    this.sellsTakenOff = isTakenOff;
    this.showPiece(now, true);
  }

  private pieceAt(place: number): PB_EquipData | undefined {
    const data = BoxData.Inst();
    // The two lists run in parallel. With indexes [3, 7], place 7 is found at position 1; an index
    // that is gone gives position -1 and so undefined, which `refresh` takes for a piece that has
    // left.
    if (place !== IN_BOX) return data.GetSaveEquipList()[data.GetSaveEquipIndexList().indexOf(place)];
    // A costume in the box counts as no piece here, so this window does not offer to wear or sell
    // it.
    return data.GetBoxShiZhuangId() === 0 ? data.GetBoxEquip() : undefined;
  }

  private showNext(): void {
    // The first kept piece comes next, whichever was shown before; once the index list is empty,
    // the place falls back to the box.
    this.place = BoxData.Inst().GetSaveEquipIndexList()[0] ?? IN_BOX;
    const next = this.pieceAt(this.place);
    this.sellsTakenOff = false;
    if (next === undefined) this.closeView();
    else this.showPiece(next, false);
  }

  /**
   * Sells the piece taken off if the switch stands at 1. The flag is cleared in either case, so it
   * holds for one swap.
   */
  protected override onSwapped(): void {
    if (this.sellsTakenOff && this.saleController?.selectedIndex === 1) this.OnClickSale();
    this.sellsTakenOff = false;
  }

  // ---- decisions

  OnClickEquip(): void {
    if (this.isBusy || this.piece === undefined) return;
    this.hasWorn = true;
    // With nothing worn this is undefined; the place is then empty after the answer, and `refresh`
    // goes on to the next piece.
    this.takenOff = this.worn;
    this.send(BoxReqType.WEAR_EQUIP, BoxReqType.WEAR_SAVE_EQUIP);
    AudioManager.Inst()?.Play(AudioTag.ChuanDaiZhaungBei);
    BoxData.Inst().ShowEquipEff = false;
  }

  /** The player may be asked first, and answer when the piece is gone. */
  OnClickSale(): void {
    const { piece } = this;
    if (this.isBusy || piece === undefined) return;
    // The callback may run much later, after a question to the player. It therefore checks again
    // that no request is under way and that the very same piece object is still on show, and only
    // then chooses between decomposing and selling.
    CheckSale(piece, () => {
      if (this.isBusy || this.piece !== piece) return;
      if (this.isDecomposing) this.send(BoxReqType.Enchant, BoxReqType.ENCHANT_SAVE_EQUIP);
      else this.send(BoxReqType.SELL, BoxReqType.SELL_SAVE_EQUIP);
    });
  }

  private send(ofBox: BoxReqType, ofKept: BoxReqType): void {
    // Kept in a constant because `showNext` can change the field, while both callbacks must speak
    // of the place the decision was made for.
    const { place } = this;
    const data = BoxData.Inst();
    this.request(
      data.GetboxResultData(),
      () => this.pieceAt(place),
      () => {
        // A piece in the box needs no index, so the request goes out with the default parameter.
        if (place === IN_BOX) BoxCtrl.Inst().SendBoxReq(ofBox);
        else BoxCtrl.Inst().SendBoxReq(ofKept, place);
      },
    );
  }

  // ---- how pieces go

  OnClickChange(): void {
    const data = BoxData.Inst();
    // Flips between 0 and 1, which is also the position of the message to show in `ChangeState`.
    data.sale_state = 1 - data.sale_state;
    PublicPopupCtrl.Inst().Center(Language.Box.ChangeState[data.sale_state]!);
    this.showSaleState();
  }

  private showSaleState(): void {
    const { Sale, Enchant } = Language.Box;
    this.viewNode.BtnSale.SetTitle(this.isDecomposing ? Enchant : Sale);
  }

  protected override get canDecompose(): boolean {
    return hooks.isFunctionOpen(Mod.EquipEnchant.Main).isOpen;
  }

  /**
   * While decomposing is locked, a `sale_state` of 1 has no effect: the button reads and acts as a
   * sale.
   */
  private get isDecomposing(): boolean {
    return this.canDecompose && BoxData.Inst().sale_state === 1;
  }

  private get saleController() {
    return this.view?.getController('SaleCon') ?? null;
  }

  private onAutoSale(): void {
    // Written as '0' or '1', the form that `InitData` reads back; without a controller it is '0'.
    storeText(LocalStorageHelper.EquipAutoSale(), String(this.saleController?.selectedIndex ?? 0));
  }
}
