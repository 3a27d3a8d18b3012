/*
 * Draws the rows of a handbook page and sends their requests. There are two kinds of picture: a
 * map's picture is activated once, a collectible's rises level by level for items. Both rows take
 * their state from `FishData` in `SetData`, and on a tap send through `askOnce` with a check that
 * tells whether the wish came true; only then is the gain celebrated. `levelGains` works out what
 * a rise has brought.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { OrbCollectibleHandbookRow, OrbPictureRow } from '#config/tables/collections';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { FishFind, ItemCellFishCollect } from '#game/widgets/ItemCellFishCollect';
import { missingAlpha } from '#game/widgets/missingAlpha';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';

interface PictureAttr extends AttrAmount {
  /** The player does not have it yet. */
  is_gray: boolean;
}

const gains = 1;

function celebrate(title: string, attrs: readonly AttrAmount[]): void {
  PublicPopupCtrl.Inst().Center(title);
  for (const attr of attrs) PublicPopupCtrl.Inst().CenterAttr2(attr, gains);
}

export class FishCollectRewardViewAttrItem extends BaseItem<PictureAttr> {
  override viewNode = { AttrShow: child<UIText>() };

  override SetData({ type, add, is_gray }: PictureAttr): void {
    const { AttrShow } = Language.Fish.FishCollectReward;
    UH.SetText(this.viewNode.AttrShow, Format(AttrShow, AttrListName[type], AttrHelper.Percent(type, add)));
    // Set in both cases, since a row may be given another attribute after a gray one.
    this.viewNode.AttrShow.alpha = is_gray ? missingAlpha : 1;
  }
}

/** A map's picture: once all its items were dug up, it can be activated. */
export class FishCollectRewardViewCollectRewardItem extends BaseItem<OrbPictureRow> {
  override viewNode = {
    NameShow: child<UIText>(),
    ItemList: child<UIList>(),
    AttrList: child<UIList>(),
    BtnActive: child<UIButton>(),
    ObjActive: child<UIObject>(),
    RedPointShow: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnActive.onClick(this.OnClickActive, this);
  }

  override SetData(picture: OrbPictureRow): void {
    super.SetData(picture);
    const { NameShow, ItemList, AttrList, BtnActive, ObjActive, RedPointShow } = this.viewNode;
    const { BtnActive: activate, BtnActived: activated } = Language.Fish.FishCollectReward;
    const data = FishData.Inst();
    // Activation is told by the server apart from the finds; a complete picture may still be
    // inactive.
    const isActive = data.GetWaBaoCollectionBookActived(picture.orb_map, picture.handbook_type);
    UH.SetText(NameShow, picture.handbook_name);
    ItemList.SetData(
      data.PictureItems(picture).map((itemId): FishFind => {
        // A find without a record was never dug up: it is shown gray and does not react to a tap.
        const is_gray = data.GetWaBaoIntegrityInfoItem(itemId) === undefined;
        return { itemId, is_gray, is_click: !is_gray };
      }),
    );
    // The attributes stay gray until the activation, even when all the items are there.
    AttrList.SetData(picture.jihuo_att.map((attr): PictureAttr => ({ ...attr, is_gray: !isActive })));
    BtnActive.visible = !isActive;
    BtnActive.touchable = !isActive;
    BtnActive.title = isActive ? activated : activate;
    ObjActive.visible = isActive;
    // The red point needs both: the items are complete and the activation is still to be done.
    RedPointShow.SetNum(!isActive && data.IsPictureComplete(picture));
  }

  private OnClickActive(): void {
    // Taken out before the request goes off, so a row that meanwhile shows another picture still
    // celebrates the right one.
    const { orb_map, handbook_type, jihuo_att } = this.GetData();
    const data = FishData.Inst();
    // A function, not a value, because it has to be asked again after the server's answer.
    const isActive = () => data.GetWaBaoCollectionBookActived(orb_map, handbook_type);
    const send = () => FishCtrl.Inst().SendWaBaoReqActivateBook(orb_map, handbook_type);
    // The key holds map and type, so that each picture has a question of its own.
    askOnce(`digging picture ${orb_map} ${handbook_type}`, data.ResultData, isActive, send, (isDone) => {
      if (isDone) celebrate(Language.Fish.FishCollectReward.ActiveSucc, jihuo_att);
    });
  }
}

/** A collectible's picture, which items raise level by level. */
export class FishCollectRewardViewCollectRewardUpItem extends BaseItem<OrbPictureRow> {
  override viewNode = {
    NameShow: child<UIText>(),
    CellShow: child<ItemCellFishCollect>(),
    AttrList: child<UIList>(),
    GpUp: child<UIObject>(),
    GpMax: child<UIObject>(),
    CurLevel: child<UIText>(),
    NextLevel: child<UIText>(),
    CostNum: child<UIText>(),
    BtnUp: child<UIButton>(),
    RedPointShow: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnUp.onClick(this.OnClickUp, this);
  }

  override SetData(picture: OrbPictureRow): void {
    super.SetData(picture);
    const { NameShow, CellShow, AttrList, CurLevel, NextLevel } = this.viewNode;
    const data = FishData.Inst();
    const level = data.GetWaBaoCollectionBookInfoItem(picture.handbook_type);
    // At level 0 this is the row of level 1, so the cost of getting the collectible can be shown.
    const row = rowAt(picture, level);
    const is_gray = level === 0;
    UH.SetText(NameShow, picture.handbook_name);
    UH.SetText(CurLevel, Format(Language.Fish.FishCollectReward.CurLevel, level));
    UH.SetText(NextLevel, level + 1);
    // Only the first find of the picture is shown, as a collectible has one cell.
    CellShow.SetData({ itemId: data.PictureItems(picture)[0]!, is_gray, is_click: !is_gray });
    // The picture's own bonus comes on top of the level's. The level's row already holds its whole
    // bonus, so the rows below it must not be added. At level 0 the list is a gray preview with
    // the bonus of level 1.
    const attrs = sumAttrs([...picture.jihuo_att, ...(row?.up_att ?? [])]);
    AttrList.SetData(attrs.map((attr): PictureAttr => ({ ...attr, is_gray })));
    this.showCost(row);
  }

  /**
   * A row without `up_item_id` marks the last level, and a missing row counts as the same.
   */
  private showCost(row: OrbCollectibleHandbookRow | undefined): void {
    const { GpUp, GpMax, CostNum, BtnUp, RedPointShow } = this.viewNode;
    const { CostNumEnough, CostNumNotEnough } = Language.Fish.FishCollectReward;
    const { up_item_id = 0, up_item_num = 0 } = row ?? {};
    const held = up_item_id === 0 ? 0 : Item.GetNum(up_item_id);
    const isLast = up_item_id === 0;
    // Without a row this compares 0 with 0 and comes out true, which is why the red point also
    // checks `isLast`.
    const isEnough = held >= up_item_num;
    GpUp.visible = !isLast;
    GpMax.visible = isLast;
    UH.SetText(CostNum, Format(isEnough ? CostNumEnough : CostNumNotEnough, held, up_item_num));
    BtnUp.greyed = !isEnough;
    RedPointShow.SetNum(isEnough && !isLast);
  }

  private OnClickUp(): void {
    const picture = this.GetData();
    const { handbook_type } = picture;
    const data = FishData.Inst();
    // The level before the request is kept for two uses: `isRaised` compares with it, and
    // `levelGains` needs it to find the right step. Read after the answer, it would give the gains
    // of the level that follows.
    const level = data.GetWaBaoCollectionBookInfoItem(handbook_type);
    const isRaised = () => data.GetWaBaoCollectionBookInfoItem(handbook_type) > level;
    const send = () => FishCtrl.Inst().SendWaBaoReqCollectionBookLevelUp(handbook_type);
    // The key names only the type, which is enough because all collectibles are on one page.
    askOnce(`digging collectible ${handbook_type}`, data.ResultData, isRaised, send, (isDone) => {
      if (isDone) celebrate(Language.Fish.FishCollectReward.UpSucc, levelGains(picture, level));
    });
  }
}

/** A collectible that the player lacks costs what its first level says. */
const rowAt = ({ handbook_type }: OrbPictureRow, level: number) =>
  FishData.Inst().CfgCollectibleHandbookInfo(handbook_type, level || 1);

/** What the level after the given one adds. The table holds the whole bonus of each level. */
export function levelGains(picture: OrbPictureRow, level: number): AttrAmount[] {
  // The first step brings the picture's own bonus, so no rows are compared.
  if (level === 0) return picture.jihuo_att;
  // If no row is found the map is empty, and the next level's bonus then counts in full.
  const before = new Map(rowAt(picture, level)?.up_att.map(({ type, add }) => [type, add]));
  // After the last level there is no row, so the result is an empty list.
  const after = rowAt(picture, level + 1)?.up_att ?? [];
  // With 600 at level 2 and 900 at level 3, the gain is 300. A type that is new at this level
  // counts from 0.
  return after.map(({ type, add }) => ({ type, add: add - (before.get(type) ?? 0) }));
}
