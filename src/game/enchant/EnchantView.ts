/*
 * Shows the enchantment of one equipment slot and sends the requests to raise or cancel it. The
 * window keeps only the piece; level, experience and end time are read from `EnChantData` by the
 * piece's slot at each drawing. Clicks lead through `send` to the equipment request, and the
 * answer comes back as a change of `ResultData`, which draws everything anew. Changes in the bag
 * redraw the costs alone. One key per slot ties a question to the player, a request on its way and
 * the count of taken places together.
 */
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { type EQUIP_TYPE, ITEM_BIG_TYPE_SORT } from '#framework/enums/EQUIP_TYPE';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { type Equip, Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { EQUIP_OP_TYPE } from '#game/equip/EQUIP_OP_TYPE';
import { EquipBagCtrl } from '#game/equip/EquipBagCtrl';
import type { Currency2 } from '#game/widgets/Currency';
import type { ItemCellEquip } from '#game/widgets/ItemCellEquip';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import type { PB_EquipData, PB_EquipFuMoData } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { EnChantData } from './EnChantData';
import { EnchantConversView } from './EnchantConversView';
import { EnchantCostCell } from './EnchantCostCell';
import { showMaterials } from './showMaterials';

const helpKey = 27;
/** What the enchantment of a slot is asked by. */
const enchanting = (slot: EQUIP_TYPE) => `enchant ${slot}`;

/** Enchants the slot of a worn piece. */
@registView
export class EnchantView extends BaseView<Equip> {
  protected override viewRegcfg = {
    UIPackName: 'Enchant',
    ViewName: 'EnchantView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Ties the component of this name to the class that draws one need; `showCosts` hands the needs
   * over through `cost_list`.
   */
  protected override extendsCfg = [{ ResName: 'EnchantCostCell', ExtendsClass: EnchantCostCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnZhuanHua: child<UIObject>(),
    BtnFuMo: child<UIObject>(),
    btn_cancel: child<UIObject>(),
    itemnum_1: child<Currency2>(),
    itemnum_2: child<Currency2>(),
    itemnum_3: child<Currency2>(),
    itemnum_4: child<Currency2>(),
    ShowCell: child<ItemCellEquip>(),
    level: child<UIText>(),
    Pro: child<UIProgressBar>(),
    ActiveNum: child<UIText>(),
    state: child<UIText>(),
    timer: child<UIObject>(),
    EnchantTime: child<TimeMeter>(),
    Add: child<UIText>(),
    AddNotMax: child<UIObject>(),
    next: child<UIText>(),
    desc: child<UIText>(),
    cost_list: child<UIList>(),
    cost_num: child<UIText>(),
  };
  /**
   * Set first thing in `InitData`, because the slot, the state and so every drawing method depend
   * on it.
   */
  private piece!: PB_EquipData;

  /**
   * The item's `vo` must be a `PB_EquipData`: the cast checks nothing, and `equipType` is read
   * from it as the slot.
   */
  override InitData({ vo }: Equip): void {
    const { Board, BtnZhuanHua, BtnFuMo, btn_cancel, EnchantTime } = this.viewNode;
    const { ResultData } = EnChantData.Inst();
    this.piece = vo as PB_EquipData;
    Board.SetData(new BoardData(this, Language.Enchant.Title, helpKey));
    BtnZhuanHua.onClick(() => ViewManager.Inst().OpenView(EnchantConversView));
    BtnFuMo.onClick(this.OnClickEnchant, this);
    btn_cancel.onClick(this.OnClickCancel, this);
    // Whether the enchantment runs depends on the clock as well as on the data, so the meter's
    // callback has to redraw too.
    EnchantTime.SetCallBack(() => this.refresh());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.showCosts(), 'OtherChange');
    this.AddSmartDataCare(ResultData, () => this.refresh(), 'ChantOneInfo', 'ChantAllInfo');
    this.refresh();
  }

  private get slot(): EQUIP_TYPE {
    return this.piece.equipType;
  }

  /**
   * Looked up on each use, so no copy can fall behind when a message replaces the state.
   */
  private get state(): PB_EquipFuMoData {
    return EnChantData.Inst().GetEquipEnchantLevel(this.slot);
  }

  /**
   * Measured by the server's clock, as the end time comes from the server. The end itself no
   * longer counts: with an end time of 1000 it runs at 999 and is over at 1000.
   */
  private get isRunning(): boolean {
    return this.state.endTime > gameClock.server;
  }

  // ---- what is on show

  private refresh(): void {
    this.showCosts();
    this.showLevel();
    this.showTime();
  }

  private showCosts(): void {
    const { itemnum_1, itemnum_2, itemnum_3, itemnum_4, cost_list, cost_num } = this.viewNode;
    const data = EnChantData.Inst();
    const { level } = this.state;
    // Fields and materials are paired by position, so the order of these arguments decides which
    // amount stands where.
    showMaterials(itemnum_1, itemnum_2, itemnum_3, itemnum_4);
    cost_list.SetData(data.GetEnchantCost(this.slot, level));
    // A level without a row has no price. It then counts as 0 for the comparison, so the text
    // isn't red. With a price of 500, 500 gold gives White and 499 gives Red1.
    const gold = data.GetEquipEnchantLevelData(this.slot, level)?.num1;
    const isEnough = Item.GetNum(CommonId.Gold) >= (gold ?? 0);
    UH.SetText(cost_num, gold, isEnough ? COLORS.White : COLORS.Red1);
  }

  private showLevel(): void {
    const { ShowCell, level, Add, AddNotMax, next, desc, Pro, ActiveNum } = this.viewNode;
    const { EnchantLevel, IsActive } = Language.Enchant;
    const data = EnChantData.Inst();
    const state = this.state;
    const most = data.GetMaxEnchatLevel(this.slot);
    const row = data.GetEquipEnchantLevelData(this.slot, state.level);
    // There may be no row after the current level; the text for the next level is then left
    // untouched.
    const nextRow = data.GetEquipEnchantLevelData(this.slot, state.level + 1);
    ShowCell.SetData(this.piece, { is_click: false });
    UH.SetText(level, Format(EnchantLevel, state.level, most));
    UH.SetText(Add, row && `${row.dec}：${row.parm / 100}`);
    UH.SetText(desc, row?.dec2);
    AddNotMax.visible = state.level < most;
    // `parm` holds hundredths of a percent: 250 reads as 2.5%.
    if (nextRow !== undefined) UH.SetText(next, `${nextRow.parm / 100}%`);
    // The title below reads this maximum back, so it must be set first: 30 experience with a
    // `fumo_exp` of 100 gives 30/100. Without a row the maximum is 0.
    Pro.max = row?.fumo_exp ?? 0;
    Pro.value = state.exp;
    Pro.title = `${state.exp}/${Pro.max}`;
    // Counts the running enchantments of all slots, not just this one. With none running a text of
    // its own is used, which takes no numbers.
    const running = data.GetHasEnchantNum();
    UH.SetText(ActiveNum, running === 0 ? IsActive[1] : Format(IsActive[0]!, running, data.MaxEnchantNum));
  }

  private showTime(): void {
    const { state, timer, EnchantTime, btn_cancel } = this.viewNode;
    const { isRunning } = this;
    timer.visible = isRunning;
    btn_cancel.visible = isRunning;
    UH.SetText(state, Language.Enchant.State[isRunning ? 0 : 1]);
    // A countdown may still be going from before a cancellation, so it is closed when nothing
    // runs.
    if (isRunning) EnchantTime.StampTime(this.state.endTime);
    else EnchantTime.CloseCountDownTime();
  }

  // ---- requests

  /** An enchantment that finds all places taken raises the level only; the player is warned. */
  OnClickEnchant(): void {
    const data = EnChantData.Inst();
    // One that is on its way takes its place before this one.
    const isBeginning = (slot: EQUIP_TYPE) => data.GetIsForthEnchant(slot) && isUnanswered(enchanting(slot));
    // Running enchantments and unanswered first ones both take places. With two running, one on
    // its way and a `MaxEnchantNum` of 3, the sum is 3 and a further slot brings up the question.
    // A request for a slot that already runs isn't added, since `GetIsForthEnchant` is false for
    // it.
    const taken = data.GetHasEnchantNum() + ITEM_BIG_TYPE_SORT.filter(isBeginning).length;
    const isFull = taken >= data.MaxEnchantNum;
    const enchant = () => this.send(EQUIP_OP_TYPE.Enchant);
    // A slot that already runs holds its place, so it needs no warning even when all are taken.
    if (!isFull || !data.GetIsForthEnchant(this.slot)) enchant();
    else
      PublicPopupCtrl.Inst().AskFirst(enchanting(this.slot), () => ({
        desc: Language.Enchant.StillEnchant,
        cb: enchant,
      }));
  }

  OnClickCancel(): void {
    const desc = Language.Enchant.CancelEnchant;
    const question = { desc, cb: () => this.send(EQUIP_OP_TYPE.CancelEnchant) };
    // The running state is read inside the function, not at the click; if the time has run out by
    // then, it yields no question.
    PublicPopupCtrl.Inst().AskFirst(enchanting(this.slot), () => (this.isRunning ? question : undefined));
  }

  private send(operation: EQUIP_OP_TYPE): void {
    // The slot is fixed here, so the state that is watched and the request that is sent concern
    // the same one, even if the window gets another piece meanwhile.
    const { slot } = this;
    const data = EnChantData.Inst();
    const state = () => data.GetEquipEnchantLevel(slot);
    const send = () => EquipBagCtrl.Inst().SendEquipReq(operation, slot);
    // The key must be the one that `OnClickEnchant` gives to `isUnanswered`, or requests on their
    // way would be missing from its count.
    askChange(enchanting(slot), data.ResultData, state, send);
  }
}
