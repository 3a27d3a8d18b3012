import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headWithLevel } from '#game/widgets/heads';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { type Tween, tweenNumber } from '#platform/tween/Tween';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCTerritoryItemNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { changeTime } from './changeTime';
import { TerritoryData } from './TerritoryData';
import { TerritoryItemInfo } from './TerritoryItemInfo';

/** The marker's places at the ends of the track. */
const ends = { attackers: -233, owner: 573 };

/** Where the marker stands at a position of the track, which counts from the owner's end. */
export function markerPlace(pos: number): number {
  const { grid_max = 1 } = TerritoryData.Inst().GetOtherCfg() ?? {};
  return ends.owner - ((ends.owner - ends.attackers) * pos) / grid_max;
}

/** The end to which the bots of both sides pull the marker. */
export function markerGoal({ attackerNum, defenderNum }: PB_SCTerritoryItemNode): number {
  return attackerNum > defenderNum ? ends.attackers : ends.owner;
}

/** A slot of the territory: its item on the track between the owner's bots and the attackers'. */
export class TerritoryItem extends BaseItem<PB_SCTerritoryItemNode> {
  override viewNode = {
    Icon: child<UILoader>(),
    ItemLevel: child<UIText>(),
    PosChange: child<UIObject>(),
    Def: child<UIObject>(),
    HeadDef: child<AvatarCell>(),
    DefNum: child<UIText>(),
    Atk: child<UIObject>(),
    HeadAtk: child<AvatarCell>(),
    AtkNum: child<UIText>(),
    Timer: child<TimeMeter>(),
    BtnBox: child<UIButton>(),
  };
  private pull: Tween | undefined;

  override onConstruct(): void {
    super.onConstruct();
    // There is nothing to show, or to tap, before the server has told of the slot.
    this.visible = false;
    this.viewNode.BtnBox.onClick(() => ViewManager.Inst().OpenView(TerritoryItemInfo, this.GetData()));
    this.viewNode.Timer.SetOutline(true, COLORSTR.Yellow7, 3);
  }

  getBOX(): UIObject {
    return this.viewNode.BtnBox;
  }

  override SetData(slot: PB_SCTerritoryItemNode): void {
    super.SetData(slot);
    this.pull?.stop();
    this.visible = slot.seq > 0;
    if (slot.seq > 0) this.showItem(slot);
    else this.viewNode.Timer.SetTime('');
  }

  private showItem(slot: PB_SCTerritoryItemNode): void {
    const { Icon, ItemLevel, PosChange, Def, HeadDef, DefNum, Atk, HeadAtk, AtkNum, Timer } = this.viewNode;
    const { attackerNum, defenderNum } = slot;
    const endTime = changeTime(slot) ?? 0;
    const data = TerritoryData.Inst();
    const row = data.GetItemCfg(slot.seq);
    PosChange.y = markerPlace(slot.pos);
    UH.SetText(ItemLevel, row && Format(Language.Territory.Level, row.item_level));
    UH.SetIcon(Icon, row?.icon, ICON_TYPE.ITEM);
    UH.SetText(DefNum, defenderNum);
    UH.SetText(AtkNum, attackerNum);
    Def.visible = defenderNum > 0;
    Atk.visible = attackerNum > 0;
    if (defenderNum > 0) HeadDef.SetData(headWithLevel(data.shown?.roleInfo));
    if (attackerNum > 0) HeadAtk.SetData(headWithLevel(slot.attackerInfo));
    const seconds = endTime - gameClock.server;
    if (seconds > 0) {
      const move = (y: number) => {
        if (!this.isDisposed) PosChange.y = y;
      };
      Timer.StampTime(endTime, undefined, undefined, '');
      this.pull = tweenNumber(PosChange.y, markerGoal(slot), seconds, move);
    } else {
      Timer.SetTime('');
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    this.pull?.stop();
  }
}
