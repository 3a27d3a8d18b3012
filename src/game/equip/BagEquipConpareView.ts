import { Language } from '#config/Language';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { leaveAuto } from '#game/box/autoOpening';
import { CheckSale, sameEquip } from '#game/box/compareEquip';
import { EquipCompareView } from '#game/box/EquipCompareView';
import { registView } from '#ui/ViewRegistry';
import { EQUIP_OP_TYPE } from './EQUIP_OP_TYPE';
import { EquipBagCtrl } from './EquipBagCtrl';
import { EquipBagData, type WaitingEquip } from './EquipBagData';

/** The pieces of the equipment bag: the player wears or sells one after the other. */
@registView
export class BagEquipConpareView extends EquipCompareView {
  private entry: WaitingEquip | undefined;

  override InitData(): void {
    super.InitData();
    this.viewNode.BtnSale.SetTitle(Language.Box.Sale);
    this.view!.getChild('gAutoSale')!.visible = false;
    this.entry = undefined;
    this.AddSmartDataCare(EquipBagData.Inst().ResultData, () => this.refresh());
    this.refresh();
  }

  override CloseCallBack(): void {
    super.CloseCallBack();
    if (EquipBagData.Inst().IsEquipToDetail()) leaveAuto();
  }

  private refresh(): void {
    const { entry } = this;
    const next = this.nextEntry();
    this.entry = next;
    if (next === undefined) {
      this.closeView();
      return;
    }
    // The piece that was taken off waits in the place of the one that was put on.
    const isSamePlace = next.index === entry?.index;
    if (isSamePlace && sameEquip(next.bagData, entry.bagData)) return;
    this.showPiece(next.bagData, isSamePlace);
  }

  /** What waits in the same place, else a piece for the same slot, else any. */
  private nextEntry(): WaitingEquip | undefined {
    const { entry } = this;
    const data = EquipBagData.Inst();
    const related =
      entry && (data.GetEquipByIndex(entry.index) ?? data.GetEquipData(entry.bagData.equipType));
    return related ?? data.GetEquipData(EQUIP_TYPE.INVALID);
  }

  OnClickEquip(): void {
    if (this.isBusy || this.entry === undefined) return;
    this.send(EQUIP_OP_TYPE.WEAR, this.entry.index);
    AudioManager.Inst()?.Play(AudioTag.ChuanDaiZhaungBei);
  }

  /** The player may be asked first, and answer when the piece is gone. */
  OnClickSale(): void {
    const { piece } = this;
    if (this.isBusy || piece === undefined) return;
    CheckSale(piece, () => {
      if (!this.isBusy && this.piece === piece) this.send(EQUIP_OP_TYPE.SELL, this.entry!.index);
    });
  }

  private send(operation: EQUIP_OP_TYPE, index: number): void {
    const data = EquipBagData.Inst();
    this.request(
      data.ResultData,
      () => data.GetEquipByIndex(index)?.bagData,
      () => EquipBagCtrl.Inst().SendEquipReq(operation, index),
    );
  }
}
