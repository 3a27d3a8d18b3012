/*
 * Shows what one gem adds: its basic attributes and, for a special gem, its affixes too. Flush
 * builds a single flat list in which strings are headings and objects are attribute rows, then
 * fits the window's heights to whether affixes exist. It runs on opening and again when special
 * gems change, each time with the gem object the window was opened with, while the affixes are
 * looked up afresh in PetData.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { COLORS } from '#framework/enums/COLORS';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { GetGemQualityByTypeAndValue, gemAttrs, gemItemId, isTsGem } from './gemRows';
import type { PetGemData } from './PetGemData';
import { gemCell, type PetGemLvItem } from './PetGemLvItem';

/** An affix is coloured by how good it is. */
interface AttrData extends AttrAmount {
  /**
   * Left out for basic attributes, which are then shown in white.
   */
  isAffix?: boolean;
}

class AttrItemCell2 extends BaseItem<AttrData> {
  override viewNode = { TxtName: child<UIText>(), TxtNum: child<UIText>() };

  override SetData({ type, add, isAffix }: AttrData): void {
    // An affix for which no quality is found stays undefined here and falls back to white below.
    const color = isAffix ? GetGemQualityByTypeAndValue(type, add) : undefined;
    UH.SetText(this.viewNode.TxtName, `${AttrListName[type]}:`);
    UH.SetText(this.viewNode.TxtNum, AttrHelper.Percent(type, add), color ?? COLORS.White);
  }
}

/** Heights of the background, of the list's background and of the list. */
const sizes = { short: [563, 244, 210], long: [763, 440, 400] } as const;
const outlineWidth = 2;

/** What a gem adds. */
@registView
export class PetGemInfoView extends BaseView<PetGemData> {
  protected override viewRegcfg = {
    UIPackName: 'PetGemInfo,PetGem',
    ViewName: 'PetGemInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [gemCell, { ResName: 'PetGemAttrCell', ExtendsClass: AttrItemCell2 }];
  protected override viewNode = {
    Bg: child<UIObject>(),
    TxtTitle: child<UIText>(),
    GemCell: child<PetGemLvItem>(),
    BtnClose: child<UIObject>(),
    ListAttr: child<UIList>(),
    ListBg: child<UIObject>(),
  };

  override InitData(gem: PetGemData): void {
    this.viewNode.BtnClose.onClick(() => this.closeView());
    const flush = () => this.Flush(gem);
    this.AddSmartDataCare(PetData.Inst().ResultData, flush, 'is_ts_gem_change', 'is_ts_gem_list_change');
    this.Flush(gem);
  }

  private Flush(gem: PetGemData): void {
    const { Bg, TxtTitle, GemCell, ListAttr, ListBg } = this.viewNode;
    const itemId = gemItemId(gem);
    const affixes = affixesOf(gem);
    GemCell.SetData(gem);
    UH.SetText(TxtTitle, Item.GetName(itemId), Item.QuaColor(itemId));
    TxtTitle.outline = { color: Item.QuaColorOL(gem.item_id), width: outlineWidth };
    const { basic_attr, add_attr } = Language.Common;
    // Two basic attributes and one affix give five rows: heading, two attributes, heading, affix.
    // Without affixes the second heading is left out too.
    const rows = [
      basic_attr,
      ...gemAttrs(gem),
      ...(affixes.length > 0 ? [add_attr, ...affixes] : []),
    ] as const;
    // The tuple's order must match the targets: with affixes, Bg gets 763, ListBg 440 and ListAttr
    // 400.
    [Bg.height, ListBg.height, ListAttr.height] = affixes.length > 0 ? sizes.long : sizes.short;
    // The function reads the rows of this very call, so it is replaced on each Flush, before the
    // list gets the data it describes.
    ListAttr.rowFor = (index) =>
      typeof rows[index] === 'string' ? 'CommonItem/AttrTitleCell' : 'PetGemAttrCell';
    ListAttr.SetData(rows);
  }
}

function affixesOf(gem: PetGemData): AttrData[] {
  // Other gems have no record of their own, so the result for them is an empty list, as it is when
  // no record is found.
  const record = isTsGem(gem) ? PetData.Inst().GetGemInfo(gem.bag_index) : undefined;
  return (record?.attrType ?? []).map((type, index) => {
    // attrType and attrValue are parallel arrays joined by index; a type without a value counts as
    // 0. The callback runs only for entries of a record, so record is defined here.
    return { type, add: record!.attrValue[index] ?? 0, isAffix: true };
  });
}
