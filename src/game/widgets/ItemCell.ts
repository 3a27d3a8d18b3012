/*
 * Draws one item record into the nodes of a cell. SetData stores the record and then either runs
 * the steps of CellFlushs in order or empties the cell through ClearFlush. Each step reads the
 * record and writes its own few nodes, so together they must cover whatever an earlier record may
 * have changed. Package settings come in through `config`, where an absent value counts as allowed
 * and only an explicit 0 switches something off. Effects go through the cell's effect player,
 * which may be null.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { Item, ItemCache } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type EffectPlayer, effectPlayer } from './EffectPlayer';

/** What a package may say of its cells. */
interface CellConfig {
  /** 0: counts are not shown. */
  is_num?: number;
  /** 0: taps do nothing. */
  is_click?: number;
  /** The sprite behind the item. */
  bg_name?: string;
}

/**
 * Background used when the package names none.
 */
const usualBackground = 'WuPinKuangKong';
/**
 * As a record's `eff` this is truthy, so it wins over the item's special effect and then plays
 * nothing.
 */
const noEffect = -1;
/** Effects with a negative id lie above what the cell shows. */
const upperOrder = 10;

/** Shows one item; a tap tells about it. The cell owns the last record that it was given. */
export class ItemCell extends BaseItem<Item | null> {
  override viewNode = {
    BGImg: child<UILoader>(),
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    PieceShow: child<UIObject>(),
    RbImg: child<UIObject>(),
    RbTxt: child<UIText>(),
    MaskShow: child<UIObject>(),
    IconTxt: child<UIText>(),
    Kuang: child<UILoader>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(this.OnClick, this);
  }

  get config(): CellConfig {
    return (this.dataJsonObj as CellConfig | undefined) ?? {};
  }

  get effects(): EffectPlayer | null {
    return effectPlayer(this);
  }

  /** Without a record the cell is empty. */
  override SetData(item: Item | null | undefined): void {
    // An undefined record is stored as null, so OnClick has just one empty case to test.
    super.SetData(item ?? null);
    if (item) CellFlushs.ReadyItem(this, item);
    else this.ClearFlush();
  }

  /** Empties the cell; the background stays. */
  ClearFlush(): void {
    // Grey and tint are not reset here: the icon is empty, and MakeGrey sets both for the next
    // record.
    const { Icon, QuaIcon, RbTxt, IconTxt, RbImg, PieceShow, MaskShow, Kuang } = this.viewNode;
    Icon.icon = '';
    QuaIcon.icon = '';
    RbTxt.text = '';
    IconTxt.text = '';
    for (const mark of [RbImg, PieceShow, MaskShow, Kuang]) mark.visible = false;
    this.effects?.StopAllEff();
  }

  OnClick(): void {
    const item = this.GetData();
    // An absent `is_click` setting allows taps; the record itself can still refuse them, and id 0
    // has nothing to tell.
    if (item && this.config.is_click !== 0 && item.IsClick() && item.ItemId() !== 0) Item.OnItemInfo(item);
  }

  override onDestroy(): void {
    super.onDestroy();
    // The cell gives up the record it still holds, so nobody else should keep using that record
    // after the cell is gone.
    if (this._data) ItemCache.Destory(this._data);
  }
}

/** The steps in which a cell shows a record. Each sets its mark either way, so that nothing stays of the record before. */
export const CellFlushs = {
  ReadyItem(cell: ItemCell, item: Item): void {
    CellFlushs.CheckInit(cell);
    CellFlushs.SetIconQua(cell, item);
    CellFlushs.SetIcon(cell, item);
    CellFlushs.SetNum(cell, item);
    CellFlushs.MakeGrey(cell, item);
    // An `eff` of 0 or none falls back to the special effect of the item.
    CellFlushs.PlayEff(cell, item.eff || Item.GetSpecialEffects(item.ItemId()));
    CellFlushs.SetPiece(cell, item);
    CellFlushs.SetIconTxt(cell, item);
    CellFlushs.SetKuang(cell, item);
  },

  CheckInit(cell: ItemCell): void {
    UH.SpriteName(cell.viewNode.BGImg, 'CommonAtlas', cell.config.bg_name || usualBackground);
  },

  SetIconQua(cell: ItemCell, item: Item): void {
    UH.SpriteName(cell.viewNode.QuaIcon, 'CommonAtlas', `PinZhi${item.Color()}`);
  },

  SetIcon(cell: ItemCell, item: Item): void {
    // `??` lets an override of 0 win over the item's own icon, and the cell then shows no icon.
    const id = item.Vo().extra_data?.icon_id ?? item.IconId();
    if (id) UH.SetIcon(cell.viewNode.Icon, id, ICON_TYPE.ITEM);
    else cell.viewNode.Icon.icon = '';
  },

  SetNum(cell: ItemCell, item: Item): void {
    const count = Number(item.Num());
    // A count of 0 stays hidden unless the record asks for zeros; with `is_num` 0 in the package
    // even a count of 5 is hidden.
    const isShown = cell.config.is_num !== 0 && item.IsNum() && (count !== 0 || item.IsNumZero());
    cell.viewNode.RbImg.visible = isShown;
    UH.SetText(cell.viewNode.RbTxt, isShown ? DataHelper.ConverMoney(count) : '');
  },

  MakeGrey(cell: ItemCell, item: Item): void {
    const { Icon, MaskShow } = cell.viewNode;
    Icon.greyed = item.is_gray;
    Icon.color = item.black_icon ? 0x000000 : COLORS.White;
    MaskShow.visible = item.mask_icon;
  },

  PlayEff(cell: ItemCell, id: number): void {
    const { effects } = cell;
    if (effects === null) return;
    // Stopping comes before the check of the id, so a record without an effect also ends the one
    // of the record before.
    effects.StopAllEff();
    if (id === 0 || id === noEffect) return;
    // Id -25 plays effect 25 at order 10, while 25 plays it at order 0. Since -1 means no effect,
    // effect 1 cannot be raised this way.
    effects.sortingOrder = id < 0 ? upperOrder : 0;
    effects.PlayEff(Math.abs(id));
  },

  SetPiece(cell: ItemCell, item: Item): void {
    cell.viewNode.PieceShow.visible = item.BigType() === ITEM_BIG_TYPE.DEBRIS;
  },

  SetIconTxt(cell: ItemCell, item: Item): void {
    UH.SetText(cell.viewNode.IconTxt, item.IconTxt());
  },

  SetKuang(cell: ItemCell, item: Item): void {
    const { Kuang } = cell.viewNode;
    const frame = item.Kuang();
    if (frame !== undefined) UH.SpriteName(Kuang, 'CommonAtlas', frame);
    Kuang.visible = frame !== undefined;
  },
};
