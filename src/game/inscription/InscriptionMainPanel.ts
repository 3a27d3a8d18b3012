/*
 * Runs the page on which inscriptions are worn, raised and exchanged. The chosen slot is held by
 * InscriptionData, not here: opening the page sets it to 0, a tap in InscriptionEquip changes it,
 * and the watcher on mainoper redraws the detail. Each redraw and each tap on a button asks
 * GetMainDetail or the data anew, so the page has no figures of its own that could grow old.
 * Raising a level sends a request and tells the gains once the data shows a higher level.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { InscriptionCtrl } from './InscriptionCtrl';
import { InscriptionData } from './InscriptionData';
import type { InscriptionDetail } from './InscriptionDetail';
import { type InscriptionEquip, tellLocked } from './InscriptionEquip';
import { InscriptionSelectView } from './InscriptionSelectView';
import { openInscriptionBox } from './openInscriptionBox';
import { RUNE_REQ_TYPE } from './RUNE_REQ_TYPE';
import { GetAdRed, GetExchangeRed, GetLevelRed } from './redDots';
import { GetMainDetail, GetMainEquipList, GetTotalInscriptionAttr } from './slotPage';
import { isSlotOpen } from './slots';

/** The slots, and what the one on show wears. */
export class InscriptionMainPanel extends BasePanel {
  protected override viewNode = {
    Equiped: child<InscriptionEquip>(),
    Detail: child<InscriptionDetail>(),
    BtnAttrShow: child<UIObject>(),
    BtnTurntable: child<UIObject>(),
    TurntableRedPoint: child<RedPoint>(),
    StuffBg: child<UIObject>(),
    StuffItem: child<UILoader>(),
    StuffNum: child<UIText>(),
    BtnLevelUp: child<CommonButtonBuy>(),
    BtnExChange: child<CommonButtonBuy>(),
  };

  override InitPanelData(): void {
    const { BtnAttrShow, BtnTurntable, BtnLevelUp, BtnExChange, Equiped } = this.viewNode;
    const data = InscriptionData.Inst();
    const { flush_info } = data;
    // Must come before the first draw below, since both the slots and the detail read the chosen
    // slot.
    data.SetOperPos(0);
    BtnAttrShow.onClick(this.OnClickAttrShow, this);
    BtnTurntable.onClick(openInscriptionBox);
    BtnLevelUp.onClick(this.OnClickLevelUp, this);
    BtnExChange.onClick(this.OnClickExChange, this);
    const detail = () => this.flushInfoDetail();
    // Listens to flushneed alone: when a tap changes the slot, InscriptionEquip redraws itself.
    this.AddSmartDataCare(flush_info, () => Equiped.flushPanelInfo(), 'flushneed');
    // A tap on a slot changes mainoper without raising flushneed, so the detail has to watch both.
    this.AddSmartDataCare(flush_info, detail, 'flushneed', 'mainoper', 'turntable_num_flush');
    this.AddSmartDataCare(CoreCrisisData.Inst().flush_info, detail, 'need_flush');
    this.AddSmartDataCare(RoleData.Inst().AdFlush, detail);
    this.AddSmartDataCare(flush_info, () => this.showWorn(), 'mainExEff');
    Equiped.flushPanelInfo();
    this.flushInfoDetail();
  }

  private showWorn(): void {
    const data = InscriptionData.Inst();
    // Taking the mark back to 0 changes the watched field as well. This check keeps that change
    // from playing the effect again.
    if (data.flush_info.mainExEff === 0) return;
    this.viewNode.Equiped.ShowEffect();
    data.CancelMarkShowEff();
  }

  private flushInfoDetail(): void {
    const { Detail, StuffBg, StuffItem, StuffNum, BtnLevelUp, BtnExChange, TurntableRedPoint } =
      this.viewNode;
    const { BtnUp, BtnUpMax, BtnEquip, BtnExchange } = Language.Inscription;
    const detail = GetMainDetail();
    const { is_empty, is_max, stuff, need, cur_num } = detail;
    const slot = InscriptionData.Inst().GetOperPos();
    Detail.SetData(detail);
    // The cost is shown only when something is worn that can still rise.
    for (const part of [StuffBg, StuffItem, StuffNum]) part.visible = !is_empty && !is_max;
    if (stuff > 0) UH.SetIcon(StuffItem, Item.GetIconId(stuff), ICON_TYPE.ITEM);
    UH.SetText(StuffNum, `${DataHelper.ConverMoney(cur_num)}/${need}`);
    // With 20 held of 50 needed the button is grey, with 50 of 50 it is not. OnClickLevelUp tests
    // the same cases itself and tells the reason.
    BtnLevelUp.greyed = is_empty || is_max || cur_num < need;
    BtnLevelUp.SetTitle(is_max && !is_empty ? BtnUpMax : BtnUp);
    BtnLevelUp.ShowRedPoint(GetLevelRed(slot) > 0);
    // One button serves both cases: it puts something into an empty slot or swaps what is worn
    // there.
    BtnExChange.SetTitle(is_empty ? BtnEquip : BtnExchange);
    BtnExChange.ShowRedPoint(GetExchangeRed(slot) > 0);
    TurntableRedPoint.SetNum(GetAdRed());
  }

  /**
   * The order of the checks counts: an empty slot or a top level is told first, and the material
   * is looked at only when the level could rise at all.
   */
  private OnClickLevelUp(): void {
    const { is_empty, is_max, level, stuff, need, cur_num, attr_list } = GetMainDetail();
    const { NeedEquiped, BtnUpMax, UpGradeLack } = Language.Inscription;
    if (is_empty) PublicPopupCtrl.Inst().Center(NeedEquiped);
    else if (is_max) PublicPopupCtrl.Inst().Center(BtnUpMax);
    else if (isHeldByCore(CoreCrisisType.Inscription, level + 1)) return;
    else if (need > cur_num) {
      // Shows the item with the missing amount: 50 needed and 20 held gives 30.
      Item.OnItemInfo(Item.Create({ item_id: stuff, num: need - cur_num }));
      PublicPopupCtrl.Inst().Center(UpGradeLack);
    } else {
      // Worked out before the request, while the data still has the old level. A value of 100 that
      // becomes 120 gives an add of 20.
      const gains = attr_list.map(({ att_type, att_value, next_value }) => ({
        type: att_type,
        add: next_value - att_value,
      }));
      this.levelUp(level, gains);
    }
  }

  /**
   * Takes the old level as a number, because the answer overwrites the entry in the bag in place:
   * after level 4, the rise is seen when the entry says 5.
   */
  private levelUp(level: number, gains: { type: number; add: number }[]): void {
    const data = InscriptionData.Inst();
    // The place in the bag is fixed now, so choosing another slot while the answer is awaited
    // doesn't change which inscription is checked.
    const index = data.GetBagPosFromOper();
    askOnce(
      `inscription level ${index}`,
      data.flush_info,
      () => data.GetKnapsackItem(index).level > level,
      () => InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.UPRUNE, index),
      (hasRisen) => {
        if (!hasRisen) return;
        tellAttrs(gains, true);
        // The page may have been closed before the answer came. The gains are told even then, but
        // the effect needs the page's nodes.
        if (!this.view.isDisposed) this.viewNode.Detail.ShowEff();
      },
    );
  }

  private OnClickExChange(): void {
    const slot = InscriptionData.Inst().GetOperPos();
    // A closed slot tells its floor instead of opening the choice. The entry exists because the
    // chosen slot is 0 or one that was tapped.
    if (isSlotOpen(slot)) ViewManager.Inst().OpenView(InscriptionSelectView);
    else tellLocked(GetMainEquipList()[slot]!);
  }

  private OnClickAttrShow(): void {
    const attrList = GetTotalInscriptionAttr();
    // With no attributes at all a short text takes the place of an empty window.
    if (attrList.length === 0) PublicPopupCtrl.Inst().Center(Language.Inscription.BtnEmptyAttr);
    else ViewManager.Inst().OpenView(RoleAttrView, { attrList });
  }
}
