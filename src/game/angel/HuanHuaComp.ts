import { TextHelper } from '#config/helpers/TextHelper';
import { Language } from '#config/Language';
import type { AngelResRow } from '#config/tables/growth';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Mod } from '#framework/mod/Mod';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { AngelCtrl } from './AngelCtrl';
import { AngelData, usualAppearance } from './AngelData';
import { AngelReqType } from './AngelReqType';
import type { HolAttireCostCell } from './HolAttireCostCell';

const levelEffect = 4164014;

/** An appearance in the list, under a lock until the player owns it. */
export class AngelResCell extends BaseItemGB<AngelResRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    ImgLock: child<UIObject>(),
    TxtName: child<UIText>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(row: AngelResRow): void {
    super.SetData(row);
    const { Cell, ImgLock, TxtName, RedPoint } = this.viewNode;
    const { jihuo_item_id, angle_skin_seq } = row;
    const isLocked = AngelData.Inst().GetResLevel(angle_skin_seq) === 0;
    const show = { is_click: false, is_gray: isLocked, eff: isLocked ? -1 : 0 };
    Cell.SetData(Item.Create({ item_id: jihuo_item_id }, show));
    ImgLock.visible = isLocked;
    UH.SetText(TxtName, Item.GetName(jihuo_item_id), Item.QuaColor(jihuo_item_id));
    TxtName.outline = { color: Item.QuaColorOL(jihuo_item_id), width: 2 };
    TxtName.greyed = isLocked;
    RedPoint.SetNum(AngelData.Inst().GetAngelResUpRed(angle_skin_seq));
  }
}

/** The page on which appearances are activated, raised and worn. */
export class HuanHuaComp extends BaseItem {
  override viewNode = {
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    Icon: child<UILoader>(),
    ResList: child<UIList>(),
    AttrList: child<UIList>(),
    GpCost: child<UIObject>(),
    Cost: child<HolAttireCostCell>(),
    BtnUp: child<CommonButtonBuy>(),
    ImgMax: child<UIObject>(),
    BtnHuanHua: child<UIObject>(),
    BtnCancel: child<UIObject>(),
    BtnShop: child<UIObject>(),
    UIEffectShow: child<UIEffectShow>(),
  };
  private res_list: readonly AngelResRow[] = [];
  private select_seq = usualAppearance;
  /** The level of the selected appearance that was shown last. */
  private level: number | undefined;

  InitData(): void {
    const { BtnUp, BtnHuanHua, BtnCancel, BtnShop, ResList } = this.viewNode;
    const data = AngelData.Inst();
    BtnUp.onClick(this.onUp, this);
    BtnHuanHua.onClick(this.onHuanHua, this);
    BtnCancel.onClick(this.onCancelHuanHua, this);
    BtnShop.onClick(this.OnClickClothShop, this);
    this.res_list = data.GetResList();
    const worn = this.res_list.findIndex((row) => row.angle_skin_seq === data.Info.useAppearance);
    ResList.SetData(this.res_list, (cell: AngelResCell) => this.onClickRes(cell), Math.max(0, worn));
    ResList.scrollToView(ResList.selectedIndex);
  }

  onClickRes(cell: AngelResCell): void {
    this.select_seq = cell.GetData().angle_skin_seq;
    this.level = undefined;
    this.FlushData();
  }

  FlushData(): void {
    const { ResList, AttrList, TxtLevel, BtnHuanHua, BtnCancel } = this.viewNode;
    const { Common, Angel } = Language;
    const data = AngelData.Inst();
    const level = data.GetResLevel(this.select_seq);
    this.celebrate(level);
    this.FlushAngelInfo();
    ResList.SetData(this.res_list);
    AttrList.SetData(data.GetNextAppearanceAtt(this.select_seq));
    UH.SetText(TxtLevel, level === 0 ? Common.unActive : TextHelper.NumToWrord(level) + Angel.jie);
    this.showCost(level);
    const isWorn = data.Info.useAppearance === this.select_seq;
    BtnHuanHua.visible = !isWorn;
    BtnCancel.visible = isWorn;
  }

  private celebrate(level: number): void {
    const former = this.level;
    this.level = level;
    if (former === undefined || former === level) return;
    AudioManager.Inst()?.Play(former === 0 ? AudioTag.JiHuo : AudioTag.ShengJi);
    this.viewNode.UIEffectShow.PlayEff(levelEffect);
  }

  private showCost(level: number): void {
    const { GpCost, ImgMax, Cost, BtnUp } = this.viewNode;
    const { active, up_level } = Language.Common;
    const data = AngelData.Inst();
    const cost = data.IsResMax(this.select_seq) ? undefined : data.GetResUpCost(this.select_seq);
    GpCost.visible = cost !== undefined;
    ImgMax.visible = cost === undefined;
    if (cost === undefined) return;
    Cost.SetData(cost);
    BtnUp.SetTitle(level === 0 ? active : up_level);
    BtnUp.ShowRedPoint(data.GetAngelResUpRed(this.select_seq) > 0);
  }

  /** An appearance without a halo of its own keeps the picture on show. */
  FlushAngelInfo(): void {
    const row = AngelData.Inst().GetCfgRes(this.select_seq);
    UH.SetText(this.viewNode.TxtName, row?.name);
    if (row?.angle_res_id) UH.SetIcon(this.viewNode.Icon, row.fazhen_show, ICON_TYPE.FaZhen);
  }

  onHuanHua(): void {
    AngelData.Inst().sendHuanHua(this.select_seq);
  }

  onCancelHuanHua(): void {
    AngelData.Inst().sendHuanHua(usualAppearance);
  }

  onUp(): void {
    const lacking = this.viewNode.Cost.FlushNum();
    if (lacking !== undefined) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(lacking);
      return;
    }
    const data = AngelData.Inst();
    const appearance = this.select_seq;
    const level = data.GetResLevel(appearance);
    askOnce(
      'angel appearance',
      data.result_info,
      () => data.GetResLevel(appearance) !== level,
      () => AngelCtrl.Inst().SendAngelReq(AngelReqType.APPEARANCE_LEVEL_UP, appearance),
    );
  }

  OnClickClothShop(): void {
    openFeature(Mod.ClothShopView.AngelShop);
  }
}
