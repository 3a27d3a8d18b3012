/*
 * Draws one entry of a spirit list and wraps rows into such entries. The function listed gives
 * each row its position and a flag for red dots; SetData then combines the row with what
 * LingShiData knows about the player's copy. The position also names a guide anchor, which is set
 * when data arrives and cleared when the item is destroyed.
 */
import { Language } from '#config/Language';
import type { LingShiRow } from '#config/tables/growth';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type LingShiCell, showSprite } from './LingShiCell';
import { LingShiConfig } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import type { LingShiStars } from './LingShiStars';
import { GetLingShiAllRed } from './redDots';

/** A spirit at its place in a list. */
export interface ListedSpirit {
  spirit: LingShiRow;
  index: number;
  /** Whether it tells that something can be done for it. */
  hasDots: boolean;
}

export function listed(spirits: readonly LingShiRow[], hasDots: boolean): ListedSpirit[] {
  // The index is the position in exactly the array passed in. Whoever looks up a clicked entry by
  // it must use that same array, not one sorted or filtered anew.
  return spirits.map((spirit, index) => ({ spirit, index, hasDots }));
}

/** A spirit in a list, dark while the player doesn't have it. */
export class LingShiItem extends BaseItemGB<ListedSpirit> {
  override viewNode = {
    Bg: child<UILoader>(),
    Cell: child<LingShiCell>(),
    Stars: child<LingShiStars>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    GpWear: child<UIObject>(),
    TxtWear: child<UIText>(),
    MaskShow: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(entry: ListedSpirit): void {
    super.SetData(entry);
    const { spirit, index, hasDots } = entry;
    const { id, name, color } = spirit;
    const { Bg, Cell, Stars, TxtName, TxtLevel, GpWear, TxtWear, MaskShow, RedPoint } = this.viewNode;
    const data = LingShiData.Inst();
    const info = data.GetLingShiInfo(id);
    showSprite(Bg, LingShiConfig.ItemBgSp[color]);
    Cell.SetData(spirit);
    // Missing info counts as 0 stars and, below, as level 0, so an unowned spirit still shows its
    // empty star places.
    Stars.Show(color, info?.star ?? 0);
    UH.SetText(TxtName, name);
    UH.SetText(TxtLevel, Format(Language.LingShi.LevelShow, info?.level ?? 0));
    MaskShow.visible = info === undefined;
    const slot = data.GetLingShiWearingIndex(id);
    GpWear.visible = slot >= 0;
    // Slots count from 0 but are shown from 1, so slot 0 reads as 1. For a spirit that isn't worn
    // the text is set too, but its group is hidden.
    UH.SetText(TxtWear, Format(Language.LingShi.WearIndex, slot + 1));
    // With hasDots false the check is not run at all, and the dot is off.
    RedPoint.SetNum(hasDots && GetLingShiAllRed(id));
    hooks.guideAnchor(`LingShiItem${index}`, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    // An item that never received data has registered no anchor, so there is no index to clear.
    if (this._data !== undefined) hooks.guideAnchor(`LingShiItem${this._data.index}`, null);
  }
}
