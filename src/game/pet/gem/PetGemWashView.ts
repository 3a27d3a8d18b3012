/*
 * Lets the player lock affixes of a special gem and pay for a wash that replaces the rest.
 * PetGemWashData holds the gem, its affixes and the locks; Flush loads it, and the list, the cost
 * and the request all read from it. A toggle in a cell changes the lock there and raises a flag
 * that brings the window to FlushCost. Sending a wash draws nothing by itself: the window redraws
 * when the special gem flags of ResultData change. Closing clears the shared state.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { COLORSTR, colorDigits } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ColorStr } from '#framework/helpers/richText';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askAnother } from '#ui/popups/askAnother';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { GetGemQualityByTypeAndValue, GetTsGemId, GetWashLockCost, tsGemRow } from './gemRows';
import { PetGemData } from './PetGemData';
import { gemCell, type PetGemLvItem } from './PetGemLvItem';
import { PetGemWashData, type WashAffix } from './PetGemWashData';

const newAffixEffect = 4164130;

/** An affix with its lock. The row behind the last one stays empty. */
class PetGemWashCell extends BaseItem<WashAffix | null> {
  override viewNode = {
    TxtAttrName: child<UIText>(),
    TxtAttrNum: child<UIText>(),
    Tog: child<UIButton>(),
    Effect: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Tog.onClick(() => {
      // The affix's own index names the one to lock. The flag raised by this only renews the cost,
      // so the list is not filled again after a toggle.
      if (this._data) PetGemWashData.Inst().changeWashFlag(this._data.index);
    });
  }

  override SetData(affix: WashAffix | null): void {
    // Taken before the base call overwrites it; otherwise the new affix would be compared with
    // itself and the effect would never play.
    const before = this._data;
    super.SetData(affix);
    // The null row hides itself but still takes its place at the end of the list.
    this.visible = affix !== null;
    if (affix === null) return;
    const { type, value, isLocked } = affix;
    const { TxtAttrName, TxtAttrNum, Tog, Effect } = this.viewNode;
    // Undefined means that the cell is filled for the first time, so opening the window plays
    // nothing. Null means that the cell was the empty last row, so an affix arriving there counts
    // as new. Otherwise a changed type or value, such as 10 becoming 12, plays the effect.
    if (before !== undefined && (before?.type !== type || before.value !== value))
      Effect.PlayEff(newAffixEffect);
    UH.SetText(TxtAttrName, `${AttrListName[type]}：`);
    const text = AttrHelper.Percent(type, value);
    const color = GetGemQualityByTypeAndValue(type, value);
    // Without a known quality the text goes in with no colour of its own.
    UH.SetText(TxtAttrNum, color === undefined ? text : ColorStr(text, colorDigits(color)));
    Tog.selected = isLocked;
  }
}

/** More affixes than these stand in two columns. */
const oneColumn = 5;
/** The affixes that the list shows at once, and the height of a line. */
const page = { affixes: 10, line: 65 };

/** Gives a special gem new affixes; the locked ones stay. */
@registView
export class PetGemWashView extends BaseView<number | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'PetGemWash,PetGem',
    ViewName: 'PetGemWashView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [gemCell, { ResName: 'PetGemWashCell', ExtendsClass: PetGemWashCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TxtNum: child<UIText>(),
    ListAttr: child<UIList>(),
    GemCell: child<PetGemLvItem>(),
    BtnWash: child<CommonButtonBuy>(),
    TxtTip: child<UIText>(),
    TxtBaseAtt: child<UIText>(),
    TipNone: child<UIObject>(),
    CostIcon: child<UILoader>(),
  };
  /**
   * The same instance that the cells change, which is how a lock set in a row reaches the cost and
   * the request.
   */
  private readonly wash = PetGemWashData.Inst();
  /**
   * The number of affixes at the last drawing; undefined before the first one, so that opening a
   * gem with many affixes does not scroll.
   */
  private affixCount: number | undefined;

  override InitData(gemIndex = 0): void {
    const { Board, TxtTip, BtnWash } = this.viewNode;
    Board.SetData(new BoardData(this));
    UH.SetText(TxtTip, Language.Pet.WashTip);
    BtnWash.onClick(this.OnClickWash, this);
    const { ResultData } = PetData.Inst();
    this.AddSmartDataCare(ResultData, () => this.FlushCost(), 'is_gem_wash_flag_change');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCost(), 'OtherChange');
    const flush = () => this.Flush(gemIndex);
    this.AddSmartDataCare(ResultData, flush, 'is_ts_gem_change', 'is_ts_gem_list_change');
    this.Flush(gemIndex);
  }

  private Flush(gemIndex: number): void {
    // Must run first, as everything below reads the gem from the wash data. A repeated call for
    // the same gem keeps the locks, so a redraw does not lose them.
    this.wash.SetPetGemWahInfo(gemIndex);
    const { level, affixes } = this.wash;
    const { GemCell, TipNone, TxtBaseAtt } = this.viewNode;
    // Level 0 stands for a gem that was not found; its cell is hidden and gets no data.
    GemCell.visible = level > 0;
    if (level > 0) GemCell.SetData(new PetGemData(GetTsGemId(), level, 0, gemIndex));
    TipNone.visible = affixes.length === 0;
    const attrs = tsGemRow(level)?.up_att ?? [];
    const lines = attrs.map(
      ({ type, add }) =>
        `${AttrListName[type]}：${ColorStr(AttrHelper.Percent(type, add), COLORSTR.Yellow5)}`,
    );
    UH.SetText(TxtBaseAtt, lines.join('\n'));
    this.showAffixes();
    this.FlushCost();
  }

  /** New affixes at the end scroll into view. */
  private showAffixes(): void {
    const { ListAttr } = this.viewNode;
    const { affixes } = this.wash;
    const { length } = affixes;
    // Five affixes still stand in one column, the sixth brings the second.
    ListAttr.columns = length > oneColumn ? 2 : 1;
    ListAttr.SetData([...affixes, null]);
    // Has to be worked out before the stored count is replaced on the next line.
    const hasGrown = this.affixCount !== undefined && length > this.affixCount;
    this.affixCount = length;
    if (hasGrown && length > page.affixes) {
      // More than ten affixes always stand in two columns, hence the division by 2. With 13, three
      // are beyond the page, which rounds up to 2 lines and a position of 130.
      ListAttr.scrollPane.posY = page.line * Math.ceil((length - page.affixes) / 2);
    }
  }

  private FlushCost(): void {
    const { CostIcon, TxtNum, BtnWash } = this.viewNode;
    const cost = GetWashLockCost(this.wash.lock_num);
    // With no cost for this number of locks, the icon, the text and the button keep their former
    // state.
    if (cost === undefined) return;
    const held = Item.GetNum(cost.use_item_id);
    const isCovered = held >= cost.use_item_num;
    UH.SetIcon(CostIcon, Item.GetIconId(cost.use_item_id), ICON_TYPE.ITEM);
    const need = ColorStr(cost.use_item_num, isCovered ? COLORSTR.Green4 : COLORSTR.Red1);
    // The need comes first and the held amount second, so 3 needed and 10 held read as 3/10.
    UH.SetText(TxtNum, `${need}/${held}`);
    // Too few items do not disable the button; the click then goes to mayPay. Only a gem with
    // everything locked blocks it, while the red mark needs both conditions.
    BtnWash.enabled = !this.wash.isAllLocked;
    BtnWash.ShowRedPoint(isCovered && !this.wash.isAllLocked);
  }

  private OnClickWash(): void {
    // Read together at the click, so the cost that is checked and the mask that is sent later
    // belong to the same set of locks.
    const { gem_index, lock_num, lockMask } = this.wash;
    const cost = GetWashLockCost(lock_num);
    if (cost === undefined) return;
    if (!mayPay(cost.use_item_id, cost.use_item_num)) return;
    const data = PetData.Inst();
    // Passed on as a function, so the gem can be looked up again later instead of being fixed at
    // the click.
    const gem = () => data.GetGemInfo(gem_index);
    askAnother(`wash gem ${gem_index}`, data.ResultData, gem, () => {
      PetCtrl.Inst().SendPetReq(PET_OP_TYPE.TS_GEM_REFRESH, gem_index, lockMask);
    });
  }

  override CloseCallBack(): void {
    // The data outlives the window, and reopening the same gem would otherwise find its index
    // unchanged and take over the old locks.
    this.wash.clear();
  }
}
