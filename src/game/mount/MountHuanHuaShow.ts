import { TextHelper } from '#config/helpers/TextHelper';
import { Language } from '#config/Language';
import type { MountResRow } from '#config/tables/growth';
import { Mod } from '#framework/mod/Mod';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountCtrl } from './MountCtrl';
import { MountData } from './MountData';
import {
  cancelHuanHua,
  GetHuanHuaResUpRed,
  GetNextAppearanceAtt,
  GetResLevel,
  GetResList,
  GetResUpCost,
  isShown,
  sendHuanHua,
  skinRow,
} from './mountSkins';

const levelEffect = 4164014;

/** A skin in the list, under a lock until the player owns it. */
export class MountResCell extends BaseItemGB<MountResRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    ImgLock: child<UIObject>(),
    TxtName: child<UIText>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(row: MountResRow): void {
    super.SetData(row);
    const { Cell, ImgLock, TxtName, RedPoint } = this.viewNode;
    const { jihuo_item_id, mount_skin_seq } = row;
    const isLocked = GetResLevel(mount_skin_seq) === 0;
    const show = { is_click: false, is_gray: isLocked, eff: isLocked ? -1 : 0 };
    Cell.SetData(Item.Create({ item_id: jihuo_item_id }, show));
    ImgLock.visible = isLocked;
    UH.SetText(TxtName, Item.GetName(jihuo_item_id), Item.QuaColor(jihuo_item_id));
    TxtName.outline = { color: Item.QuaColorOL(jihuo_item_id), width: 2 };
    TxtName.greyed = isLocked;
    RedPoint.SetNum(GetHuanHuaResUpRed(mount_skin_seq));
  }
}

/** The page on which skins are activated, raised and shown. */
export class MountHuanHuaShow extends BasePanel {
  protected override viewNode = {
    Model: child<UIModelShow>(),
    UIEffectShow: child<UIEffectShow>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    ResList: child<UIList>(),
    AttrList: child<UIList>(),
    GpCost: child<UIObject>(),
    CostCell: child<ItemCell>(),
    TxtCost: child<UIText>(),
    BtnUp: child<CommonButtonBuy>(),
    ImgMax: child<UIObject>(),
    BtnHuanHua: child<UIObject>(),
    BtnCancel: child<UIObject>(),
    BtnShop: child<UIObject>(),
  };
  private readonly rows = GetResList();
  private select_seq = 0;
  /** The level of the selected skin that was shown last. */
  private level: number | undefined;

  override InitPanel(): void {
    const { BtnUp, BtnHuanHua, BtnCancel, BtnShop, ResList } = this.viewNode;
    BtnUp.onClick(this.onUp, this);
    BtnHuanHua.onClick(() => sendHuanHua(this.select_seq));
    BtnCancel.onClick(cancelHuanHua);
    BtnShop.onClick(() => openFeature(Mod.ClothShopView.MountShop));
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.FlushData(), 'needflush');
    const shown = this.rows.findIndex(({ mount_skin_seq }) => isShown(mount_skin_seq));
    ResList.SetData(this.rows, (cell: MountResCell) => this.onClickRes(cell), Math.max(0, shown));
    ResList.scrollToView(ResList.selectedIndex);
  }

  onClickRes(cell: MountResCell): void {
    const { mount_skin_seq, res_id } = cell.GetData();
    this.select_seq = mount_skin_seq;
    this.level = undefined;
    this.viewNode.Model.setPath(ResPath.Ride(res_id));
    this.FlushData();
  }

  FlushData(): void {
    const { ResList, AttrList, TxtName, TxtLevel, BtnHuanHua, BtnCancel } = this.viewNode;
    const skin = this.select_seq;
    const level = GetResLevel(skin);
    this.celebrate(level);
    ResList.SetData(this.rows);
    AttrList.SetData(GetNextAppearanceAtt(skin));
    UH.SetText(TxtName, skinRow(skin)?.name);
    const { Common, Mount } = Language;
    UH.SetText(TxtLevel, level === 0 ? Common.unActive : TextHelper.NumToWrord(level) + Mount.jie);
    this.showCost(level);
    BtnHuanHua.visible = !isShown(skin);
    BtnCancel.visible = isShown(skin);
  }

  private celebrate(level: number): void {
    const former = this.level;
    this.level = level;
    if (former === undefined || former === level) return;
    AudioManager.Inst()?.Play(former === 0 ? AudioTag.JiHuo : AudioTag.ShengJi);
    this.viewNode.UIEffectShow.PlayEff(levelEffect);
  }

  private showCost(level: number): void {
    const { GpCost, ImgMax, CostCell, TxtCost, BtnUp } = this.viewNode;
    const cost = GetResUpCost(this.select_seq);
    GpCost.visible = cost !== undefined;
    ImgMax.visible = cost === undefined;
    if (cost === undefined) return;
    CostCell.SetData(Item.Create({ item_id: cost.item_id }));
    UH.SetText(TxtCost, heldText(cost));
    BtnUp.SetTitle(level === 0 ? Language.Common.active : Language.Common.up_level);
    BtnUp.ShowRedPoint(GetHuanHuaResUpRed(this.select_seq) > 0);
  }

  onUp(): void {
    const skin = this.select_seq;
    const cost = GetResUpCost(skin);
    if (cost === undefined) return;
    if (Item.GetNum(cost.item_id) < cost.num) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(cost.item_id);
      return;
    }
    const level = GetResLevel(skin);
    askOnce(
      'mount skin level',
      MountData.Inst().flush_info,
      () => GetResLevel(skin) !== level,
      () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.PIFU_UP, skin),
    );
  }
}
