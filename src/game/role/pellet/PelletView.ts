/*
 * Shows the pills of one chosen group in two lists, one with progress towards the limit and one
 * with the counts in the bag, and asks the server to take them. The chosen group is the state that
 * ties it together: a tap on a tab sets it, and the board's title, both lists and the red dot of
 * the use button follow from it. A change in the pellet data redraws the tabs and lists but keeps
 * the group. A tap on one pill and the button for the whole group end in the same function, use.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { PelletRow } from '#config/tables/bag';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PelletCtrl } from './PelletCtrl';
import { PelletData, PelletGroup } from './PelletData';

const usedEffect = 4163007;
const groups = [PelletGroup.Attribute, PelletGroup.Aptitude];
const titleOf = (group: PelletGroup) => Language.Pellet.Title[group] ?? '';

class PelletTabItem extends BaseItemGB<PelletGroup> {
  override viewNode = {
    TitleUp: child<UIText>(),
    TitleDown: child<UIText>(),
    redPoint: child<RedPoint>(),
  };

  override SetData(group: PelletGroup): void {
    super.SetData(group);
    const { TitleUp, TitleDown, redPoint } = this.viewNode;
    UH.SetText(TitleUp, titleOf(group));
    UH.SetText(TitleDown, titleOf(group));
    redPoint.SetNum(PelletData.Inst().GetRemindNumByGroupType(group));
  }
}

/** What a kind of pill has added to the role so far. */
class PelletListItem extends BaseItem<PelletRow> {
  override viewNode = {
    Prog: child<UIProgressBar>(),
    Desc: child<UIText>(),
    redPoint: child<RedPoint>(),
    ItemCell: child<ItemCell>(),
    Effect: child<UIEffectShow>(),
    Icon: child<UILoader>(),
  };

  override SetData(row: PelletRow): void {
    const { Prog, Desc, redPoint, ItemCell, Effect, Icon } = this.viewNode;
    const data = PelletData.Inst();
    const used = data.GetPelletUsedNum(row.type);
    const limit = data.GetPelletLimitNum(row);
    // Has to run before super.SetData and before Prog.value is written, since it compares with the
    // row and the count of the last fill. A cell that now gets a pill of another type stays quiet;
    // the same type going from 3 to 4 plays the effect.
    if (this._data?.type === row.type && Prog.value !== used) Effect.PlayEff(usedEffect);
    super.SetData(row);
    Prog.max = limit;
    Prog.value = used;
    Prog.title = `${used}/${limit}`;
    redPoint.SetNum(data.GetRemindNumByType(row));
    ItemCell.SetData(Item.Create(row.up_order[0]!));
    UH.SpriteName(Icon, 'Pellet', `sx${row.type}`);
    // The row adds its amount once per pill taken, so an add of 50 with 3 used is shown as the
    // text for 150. Only the first entry of up_att counts here, and the row must have one.
    const { type, add } = row.up_att[0]!;
    UH.SetText(Desc, `${AttrListName[type]} +${AttrHelper.Percent(type, add * used)}`);
  }
}

/** A pill in the bag: a tap takes it. */
class PelletBagItem extends BaseItemGB<PelletRow> {
  override viewNode = { ItemCell: child<ItemCell>(), ItemName: child<UIText>() };

  override SetData(row: PelletRow): void {
    super.SetData(row);
    const { item_id } = row.up_order[0]!;
    // The number on the cell is what the bag holds, not the num that up_order asks for.
    const owned = { item_id, num: Item.GetNum(item_id) };
    const { ItemCell, ItemName } = this.viewNode;
    ItemCell.SetData(Item.Create(owned, { is_num: true, is_num_zero: true, is_click: false }));
    UH.SetText(ItemName, Item.QuaNameOL(item_id));
  }
}

/** The pills by group: how many the role has taken, and those in the bag. */
@registView
export class PelletView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Pellet',
    ViewName: 'PelletView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'PelletTabItem', ExtendsClass: PelletTabItem },
    { ResName: 'PelletListItem', ExtendsClass: PelletListItem },
    { ResName: 'PelletBagItem', ExtendsClass: PelletBagItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TabList: child<UIList>(),
    PelletList: child<UIList>(),
    BagList: child<UIList>(),
    BtnUse: child<UIButton>(),
    BtnUseRed: child<RedPoint>(),
  };
  /**
   * Changed by OnClickTab alone; pills and FlushPills read it afresh each time.
   */
  private group = PelletGroup.Attribute;

  override InitData(): void {
    const { Board, TabList, BagList, BtnUse } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnUse.onClick(this.OnClickUse, this);
    // Filled with no rows just to hand over the tap callback; FlushPills brings the rows later and
    // passes no callback.
    BagList.SetData([], (pill: PelletBagItem) => this.OnClickPill(pill.GetData()));
    TabList.SetData(groups, (tab: PelletTabItem) => this.OnClickTab(tab.GetData()));
    // Also told of other pills in the bag, and of a new level.
    this.AddSmartDataCare(PelletData.Inst().PelletInfo, () => this.Flush());
  }

  private OnClickTab(group: PelletGroup): void {
    this.group = group;
    this.viewNode.Board.SetTitle(titleOf(group));
    this.FlushPills();
  }

  private Flush(): void {
    // The groups stay the same, but filling the tabs again makes each one fetch its red dot number
    // anew.
    this.viewNode.TabList.SetData(groups);
    this.FlushPills();
  }

  private get pills(): PelletRow[] {
    return PelletData.Inst().GetPelletListByGroupType(this.group);
  }

  private FlushPills(): void {
    const { PelletList, BagList, BtnUseRed } = this.viewNode;
    PelletList.SetData(this.pills);
    BagList.SetData(this.pills);
    BtnUseRed.SetNum(PelletData.Inst().GetRemindNumByGroupType(this.group));
  }

  private OnClickPill(row: PelletRow): void {
    // A tap takes a single pill. With nothing left up to the limit, the player gets a message and
    // no request goes out.
    if (PelletData.Inst().GetPelletLeftNum(row) > 0) use(row, 1);
    else PublicPopupCtrl.Inst().Center(Language.Pellet.UsedError1);
  }

  /** Takes all pills that the role can take. */
  private OnClickUse(): void {
    for (const row of this.pills) {
      const { item_id, num } = row.up_order[0]!;
      // Bounded both by the limit and by the bag: with 5 left to take, 7 items owned and 2 needed
      // each time, it is min(5, 3) = 3. A result of 0 skips the row, so each kind that can be
      // taken gets a request of its own.
      const times = Math.min(PelletData.Inst().GetPelletLeftNum(row), Math.floor(Item.GetNum(item_id) / num));
      if (times > 0) use(row, times);
    }
  }
}

function use({ type }: PelletRow, times: number): void {
  const data = PelletData.Inst();
  // Read before asking, because isTaken waits for the count to differ from it. The check is for
  // any change, so 2 becoming 5 after a request for several pills counts as an answer too.
  const before = data.GetPelletUsedNum(type);
  const isTaken = () => data.GetPelletUsedNum(type) !== before;
  askOnce(`pellet ${type}`, data.PelletInfo, isTaken, () => PelletCtrl.Inst().SendUseItem(type, times));
}
