/*
 * Draws the list entries and boxes of the GuMo tower panel. Each class gets a config row through
 * SetData and asks guMoLevels how far the player has come, so no progress is kept here. The
 * entries do not watch for changes: they are right until the record changes, and the panel has to
 * set their data again.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import type {
  ShiLianGuMoLayerRow,
  ShiLianGuMoStarsRewardRow,
  ShiLianGuMoStarsRow,
} from '#config/tables/stages';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { TrialData } from '../trial/TrialData';
import {
  GetGuMoPagodaLayerStars,
  GetGuMoPagodaLevelConditionPass,
  GetGuMoPagodaLevelStars,
  GetGuMoPagodaRewardGet,
  hasBoxToClaim,
} from './guMoLevels';

/** A layer's tab. */
export class TrialGuMoTowerPanelLayerItem extends BaseItemGB<ShiLianGuMoLayerRow> {
  override viewNode = {
    LayerShow: child<UIText>(),
    StarShow: child<UIText>(),
    RedPointShow: child<RedPoint>(),
  };

  /**
   * The dot on the tab tells that the layer has a box to claim, even while another layer is open.
   */
  override SetData(row: ShiLianGuMoLayerRow): void {
    super.SetData(row);
    const { LayerShow, StarShow, RedPointShow } = this.viewNode;
    UH.SetText(LayerShow, Format(Language.Trial.GuMoTower.LayerShow, row.layer));
    UH.SetText(StarShow, GetGuMoPagodaLayerStars(row.layer));
    RedPointShow.SetNum(hasBoxToClaim(row.layer));
  }
}

/** A level of the chosen layer, with its stars. */
export class TrialGuMoTowerPanelLevelItem extends BaseItemGB<ShiLianGuMoLayerRow> {
  override viewNode = {
    Icon: child<UILoader>(),
    LevelShow: child<UIText>(),
    Star1: child<UIObject>(),
    Star2: child<UIObject>(),
    Star3: child<UIObject>(),
  };

  /**
   * Stars are looked up by layer and place within the layer, while the name shows row.level.
   */
  override SetData(row: ShiLianGuMoLayerRow): void {
    super.SetData(row);
    const { Icon, LevelShow, Star1, Star2, Star3 } = this.viewNode;
    const stars = GetGuMoPagodaLevelStars(row.layer, row.layer_level);
    UH.SetIcon(Icon, row.icon_id, ICON_TYPE.ITEM);
    UH.SetText(LevelShow, Format(Language.Trial.TrialTower.LevelNameShow, row.level));
    // Stars fill from the left by number: with two earned, Star1 and Star2 show and Star3 is
    // hidden. Which conditions were met is told by the condition rows.
    [Star1, Star2, Star3].forEach((star, index) => {
      star.visible = index < stars;
    });
  }
}

/** What earns a star in the level that is shown. */
export class TrialGuMoTowerPanelConditionItem extends BaseItem<ShiLianGuMoStarsRow> {
  override viewNode = { ConditionShow: child<UIText>(), StarShow: child<UIObject>() };

  /**
   * The row does not say which level it belongs to; that comes from GuMoViewInfo. The panel must
   * therefore update the selection before it fills this list.
   */
  override SetData(row: ShiLianGuMoStarsRow): void {
    super.SetData(row);
    const { ConditionShow, StarShow } = this.viewNode;
    const { layerSel, levelSel } = TrialData.Inst().GuMoViewInfo;
    // The order number doubles as the number of the condition that is checked, and as the numeral
    // in the text.
    const isMet = GetGuMoPagodaLevelConditionPass(layerSel, levelSel, row.order_num);
    const text = Format(Language.Trial.GuMoTower.ConditionFont, DataHelper.GetDaXie(row.order_num), row.txt);
    UH.SetText(ConditionShow, text, isMet ? COLORS.Yellow5 : COLORS.Gray1);
    StarShow.visible = isMet;
  }
}

/** A box for a layer's stars. */
export class TrialGuMoTowerPanelStarRewardItem extends BaseItem<ShiLianGuMoStarsRewardRow> {
  override viewNode = {
    CellShow: child<ItemCell>(),
    MaskObj: child<UIObject>(),
    GetedObj: child<UIObject>(),
    SuoObj: child<UIObject>(),
    StarShow: child<UIText>(),
    RedPointShow: child<RedPoint>(),
  };

  /** The box can be claimed now. */
  get isClaimable(): boolean {
    const { _data: row } = this;
    // Before SetData has run there is no row, and so nothing to claim.
    if (row === undefined) return false;
    const { is_get, can_get } = GetGuMoPagodaRewardGet(row.stars_num, row.layer);
    // Both flags are needed, because can_get stays true after the box was taken.
    return can_get && !is_get;
  }

  /**
   * The base call comes first, since isClaimable reads the row that it stores.
   */
  override SetData(row: ShiLianGuMoStarsRewardRow): void {
    super.SetData(row);
    const { CellShow, MaskObj, GetedObj, SuoObj, StarShow, RedPointShow } = this.viewNode;
    const { is_get, can_get } = GetGuMoPagodaRewardGet(row.stars_num, row.layer);
    const { isClaimable } = this;
    // Three states result: too few stars shows mask and lock, a box ready to claim shows only the
    // red dot, and a claimed one shows the mask with GetedObj.
    MaskObj.visible = !isClaimable;
    GetedObj.visible = is_get;
    SuoObj.visible = !can_get;
    RedPointShow.SetNum(isClaimable);
    UH.SetText(StarShow, Format(Language.Trial.GuMoTower.StarReward, row.stars_num));
    const [reward] = row.stars_reward;
    // The item's own click is on only when there is nothing to claim; otherwise a click is meant
    // for the box.
    CellShow.SetData(reward && Item.Create(reward, { is_num: true, is_click: !isClaimable }));
  }
}
