import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { GetAwakeCfgByItemid } from '#game/mount/mountLooks';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { showClaim } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { CarnivalPanel } from './CarnivalPanel';
import { CarnivalTab } from './CarnivalTab';
import { OpenServerData, type SevenDaysEntry } from './OpenServerData';

const waitingEffects = { back: 4164123, front: 4164042 };

const dayNodes = () => ({
  wait_bg: child<UIObject>(),
  done_bg: child<UIObject>(),
  item_name: child<UIText>(),
  wait_days: child<UIText>(),
  done_days: child<UIText>(),
  dones: child<UIObject>(),
  eff_show: child<UIEffectShow>(),
});

function showDay(nodes: ReturnType<typeof dayNodes>, { days, item, is_done }: SevenDaysEntry): void {
  const { wait_bg, done_bg, item_name, wait_days, done_days, dones } = nodes;
  const day = Format(Language.OpenServer.SevensDayShow, days);
  UH.SetText(wait_days, day);
  UH.SetText(done_days, day);
  UH.SetText(item_name, Item.GetName(item.item_id), Item.QuaColor(item.item_id));
  for (const node of [done_bg, done_days, dones]) node.visible = is_done;
  for (const node of [wait_bg, wait_days, item_name]) node.visible = !is_done;
}

/** A day with its reward. */
export class OpenServerSevenDaysCell extends BaseItem<SevenDaysEntry> {
  override viewNode = { ...dayNodes(), ItemCell: child<ItemCell>() };

  override SetData(entry: SevenDaysEntry): void {
    super.SetData(entry);
    const { ItemCell, eff_show } = this.viewNode;
    showDay(this.viewNode, entry);
    ItemCell.SetData(Item.Create(entry.item, { is_num: true }));
    showClaim(eff_show, entry.is_can);
  }
}

/** A day that brings a mount, which stands there itself. */
export class OpenServerSevenDaysDCell extends BaseItem<SevenDaysEntry> {
  override viewNode = { ...dayNodes(), model_show: child<UIModelShow>(), eff_show2: child<UIEffectShow>() };

  override SetData(entry: SevenDaysEntry): void {
    super.SetData(entry);
    const { model_show, eff_show, eff_show2 } = this.viewNode;
    showDay(this.viewNode, entry);
    const mount = GetAwakeCfgByItemid(entry.item.item_id);
    if (mount !== undefined) model_show.setPath(ResPath.Ride(mount.mount_res));
    if (entry.is_done) {
      eff_show.StopEff(waitingEffects.back);
      eff_show2.StopEff(waitingEffects.front);
    } else {
      eff_show.PlayEff(waitingEffects.back);
      eff_show2.PlayEff(waitingEffects.front);
    }
  }
}

/** Rewards for the first seven days of play. */
export class OpenServerSevenDays extends CarnivalPanel {
  override viewNode = {
    BtnGet: child<CommonButtonBuy>(),
    day_1: child<OpenServerSevenDaysCell>(),
    day_2: child<OpenServerSevenDaysCell>(),
    day_3: child<OpenServerSevenDaysCell>(),
    day_4: child<OpenServerSevenDaysCell>(),
    day_5: child<OpenServerSevenDaysCell>(),
    day_6: child<OpenServerSevenDaysCell>(),
    day_7: child<OpenServerSevenDaysDCell>(),
    Timer: child<TimeMeter>(),
    RedPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnGet.onClick(() => OpenServerData.Inst().TryGetSevenRewards());
    OpenServerData.Inst().ForceFlushSevenDays();
  }

  flushinfo(): void {
    const { BtnGet, Timer, RedPoint, day_1, day_2, day_3, day_4, day_5, day_6, day_7 } = this.viewNode;
    const { SevensDaysDone, SevensDaysWait } = Language.OpenServer;
    const { timer, seven_list } = OpenServerData.Inst().GetSevenParam();
    const red = OpenServerData.Inst().GetOpenServerRed(CarnivalTab.SevenDays);
    const cells = [day_1, day_2, day_3, day_4, day_5, day_6, day_7];
    for (const [index, entry] of seven_list.entries()) cells[index]?.SetData(entry);
    RedPoint.SetNum(red);
    BtnGet.greyed = red === 0;
    BtnGet.SetTitle(red === 0 ? SevensDaysDone : SevensDaysWait);
    this.showEnd(Timer, timer);
  }
}
