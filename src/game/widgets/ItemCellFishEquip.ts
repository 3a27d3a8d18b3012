/*
 * Shows a tool from its plain fields, without an item record or an inner item cell. SetData fills
 * in the icon, quality and level text, while the visibility of the level and the effect are set by
 * separate calls and outlast a change of data.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGL } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { effectPlayer } from './EffectPlayer';
import { levelText } from './levelText';

/** A tool of the digging mode. */
export interface FishTool {
  item_icon: number | string;
  item_color: number;
  item_level: number;
}

export class ItemCellFishEquip extends BaseItemGL<FishTool> {
  override viewNode = {
    Icon: child<UILoader>(),
    QuaIcon: child<UILoader>(),
    LevelShow: child<UIText>(),
    effShow: child<UIComponent>(),
  };

  override SetData(tool: FishTool): void {
    super.SetData(tool);
    const { Icon, QuaIcon, LevelShow } = this.viewNode;
    UH.SetIcon(Icon, tool.item_icon, ICON_TYPE.ITEM);
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${tool.item_color}`);
    UH.SetText(LevelShow, levelText(tool.item_level));
  }

  /**
   * Hides or shows the node only; SetData goes on writing its text, so the level is up to date
   * when shown again.
   */
  LevelShow(show: boolean): void {
    this.viewNode.LevelShow.visible = show;
  }

  /**
   * Hiding stops just the given id, so a caller must pass the same id with which the effect was
   * started.
   */
  effShow(show: boolean, id: number): void {
    const player = effectPlayer(this, 'effShow');
    if (show) player?.PlayEff(id);
    else player?.StopEff(id);
  }
}
