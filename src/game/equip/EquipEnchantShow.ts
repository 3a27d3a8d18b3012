/*
 * Draws the enchantment of a worn piece's slot inside a larger window and opens `EnchantView` for
 * that piece. `SetData` supplies the piece, while level and end time come from `EnChantData` at
 * each drawing. Changes there redraw the whole panel, and the meter's callback redraws only the
 * part that depends on time.
 */
import { Language } from '#config/Language';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { gameClock } from '#framework/time/gameClock';
import type { Equip } from '#game/bag/Item';
import { EnChantData } from '#game/enchant/EnChantData';
import { EnchantView } from '#game/enchant/EnchantView';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_EquipData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';

const anchor = 'EnchantBtnOpen';

/** What the slot of a worn piece is enchanted with, and the way to the enchanting. */
export class EquipEnchantShow extends BaseItem<Equip> {
  override viewNode = {
    timer: child<UIObject>(),
    EnchantTime: child<TimeMeter>(),
    active: child<UIObject>(),
    unactive: child<UIObject>(),
    attr_name: child<UIText>(),
    attr_num: child<UIText>(),
    attr_desc: child<UIText>(),
    BtnOpen: child<UIObject>(),
  };
  /**
   * Holds the subscription to the enchantment data, which must end with the panel.
   */
  private readonly handleCollector = HandleCollector.Create();

  override onConstruct(): void {
    super.onConstruct();
    const { BtnOpen, EnchantTime } = this.viewNode;
    // The piece is read at the click, so the button opens the one set last.
    BtnOpen.onClick(() => ViewManager.Inst().OpenView(EnchantView, this.GetData()));
    EnchantTime.SetCallBack(() => this.showTime());
    hooks.guideAnchor(anchor, BtnOpen);
    const { ResultData } = EnChantData.Inst();
    const refresh = () => this.refresh();
    // This is set up before any piece is known, so `refresh` can be called while there is no data
    // yet.
    this.handleCollector.Add(SMDHandle.Create(ResultData, refresh, 'ChantOneInfo', 'ChantAllInfo'));
  }

  override SetData(item: Equip): void {
    super.SetData(item);
    this.refresh();
  }

  /**
   * Works only once a piece is set, and only for items whose `vo` is a `PB_EquipData`.
   */
  private get slot() {
    return (this.GetData().vo as PB_EquipData).equipType;
  }

  private refresh(): void {
    // Without a piece there is no slot to look up, and reading it would fail.
    if (this._data === undefined) return;
    const { attr_name, attr_num, attr_desc } = this.viewNode;
    const data = EnChantData.Inst();
    const { level } = data.GetEquipEnchantLevel(this.slot);
    const row = data.GetEquipEnchantLevelData(this.slot, level);
    UH.SetText(attr_name, row?.dec);
    // The value is stored in hundredths: a `parm` of 250 is shown as 2.5.
    UH.SetText(attr_num, row && Format(Language.Enchant.ShowBuffDesc2, row.parm / 100));
    UH.SetText(attr_desc, row?.dec2);
    this.showTime();
  }

  /**
   * Exactly one of `active` and `unactive` shows. An end time equal to the server's time already
   * counts as over.
   */
  private showTime(): void {
    const { timer, EnchantTime, active, unactive } = this.viewNode;
    const { endTime } = EnChantData.Inst().GetEquipEnchantLevel(this.slot);
    const isRunning = endTime > gameClock.server;
    timer.visible = isRunning;
    active.visible = isRunning;
    unactive.visible = !isRunning;
    if (isRunning) EnchantTime.StampTime(endTime);
    else EnchantTime.CloseCountDownTime();
  }

  override onDestroy(): void {
    super.onDestroy();
    // Otherwise changes of the data would go on calling `refresh` on a destroyed panel.
    HandleCollector.Destory(this.handleCollector);
    // Takes back the anchor set in `onConstruct`, so that the guide doesn't keep a button that is
    // gone.
    hooks.guideAnchor(anchor, null);
  }
}
