/*
 * Turns gems of one kind into another: a two-level tree picks the gem to make, and a number field
 * sets how many. A click on a gem ends in select, which fills both gem cells and attribute lists
 * and sets the amount back to 1 through setCount. setCount and the listeners on bag and pet data
 * lead to FlushConsume, which compares the held source gems with the need. The fields target and
 * count are the whole state behind the compose button, which reads them at the moment of the
 * click.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { AttrItemCell } from '#game/widgets/AttrItemCell';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { TreeNode, type UITree } from '#platform/ui/UITree';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import {
  type ComposeFolder,
  type ComposeLeaf,
  composeGems,
  composeSource,
  GetGemComposeTreeList,
} from './gemCompose';
import { GetGemComposeRedByType, GetSingleGemComposeRed } from './gemReds';

/** A gem type in the tree. */
class ButtonTree extends BaseItemGB<ComposeFolder> {
  override viewNode = { title: child<UIText>(), redPoint: child<RedPoint>() };

  override SetData(folder: ComposeFolder): void {
    // Has to come before FlushRed, which reads the folder back through GetData.
    super.SetData(folder);
    UH.SetText(this.viewNode.title, folder.name);
    this.FlushRed();
  }

  FlushRed(): void {
    this.viewNode.redPoint.SetNum(GetGemComposeRedByType(this.GetData().type));
  }
}

/** A gem that can be made. */
class ButtonLeaf extends BaseItemGB<ComposeLeaf> {
  override viewNode = { title: child<UIText>(), Cell: child<ItemCell>(), redPoint: child<RedPoint>() };

  override SetData(leaf: ComposeLeaf): void {
    super.SetData(leaf);
    UH.SetText(this.viewNode.title, Item.GetName(leaf.id));
    this.viewNode.Cell.SetData(Item.Create({ item_id: leaf.id }, { is_click: false, eff: -1 }));
    this.FlushRed();
  }

  /**
   * The window also calls this on rows already shown, without a new SetData, so it works from the
   * stored leaf.
   */
  FlushRed(): void {
    const { id, level } = this.GetData();
    this.viewNode.redPoint.SetNum(GetSingleGemComposeRed(id, level));
  }
}

/**
 * Pairs each amount of the gem to be made with the source's amount, so that the cell can compare
 * them without a lookup of its own.
 */
interface CompareRow {
  att_data: AttrAmount;
  /** What the source adds of the same. */
  last_add: number;
}

class PetGemUpAttCell3 extends BaseItem<CompareRow> {
  override viewNode = { ImgUp: child<UIObject>(), TxtNum: child<UIText>(), TxtName: child<UIText>() };

  override SetData({ att_data: { type, add }, last_add }: CompareRow): void {
    const { ImgUp, TxtNum, TxtName } = this.viewNode;
    UH.SetText(TxtName, `${AttrListName[type]}:`);
    UH.SetText(TxtNum, AttrHelper.Percent(type, add));
    // The comparison is strict: 30 against 20 shows the mark, 30 against 30 does not. A type that
    // the source lacks arrives with last_add 0, so that a positive amount shows the mark.
    ImgUp.visible = add > last_add;
  }
}

/**
 * The rate is a fixed text; nothing in this window computes it or reads it from the chosen gem.
 */
const rate = '100%';

/** Makes gems of a level out of gems of the level below. */
@registView
export class PetGemComposeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetGemCompose',
    ViewName: 'PetGemComposeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ButtonTree', ExtendsClass: ButtonTree },
    { ResName: 'ButtonLeaf', ExtendsClass: ButtonLeaf },
    { ResName: 'PetGemUpAttCell2', ExtendsClass: AttrItemCell },
    { ResName: 'PetGemUpAttCell3', ExtendsClass: PetGemUpAttCell3 },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TreeGem: child<UITree>(),
    LastGem: child<ItemCell>(),
    ListLastAttrBase: child<UIList>(),
    Gem: child<ItemCell>(),
    ListAttrBase: child<UIList>(),
    ConsumeNum: child<UIText>(),
    Rate: child<UIText>(),
    BtnReduce: child<UIObject>(),
    BtnAdd: child<UIObject>(),
    ComposeNum: child<UIInput>(),
    BtnCompose: child<UIObject>(),
  };
  /**
   * The top-level nodes, kept so that openFolder can close the others. They are built once in
   * InitData, which is why nodes can be compared by identity.
   */
  private folders: TreeNode<ComposeFolder | ComposeLeaf>[] = [];
  /**
   * Undefined until the first gem is selected; the compose button and FlushConsume do nothing
   * until then.
   */
  private target: TreeNode<ComposeLeaf> | undefined;
  /**
   * Stays at 1 or more, because setCount takes over positive numbers only.
   */
  private count = 1;

  override InitData(): void {
    const { Board, TreeGem, Rate, BtnReduce, BtnAdd, ComposeNum, BtnCompose } = this.viewNode;
    Board.SetData(new BoardData(this));
    this.folders = GetGemComposeTreeList().map(
      (folder) =>
        new TreeNode<ComposeFolder | ComposeLeaf>(
          folder,
          folder.children.map((leaf) => new TreeNode<ComposeFolder | ComposeLeaf>(leaf)),
        ),
    );
    TreeGem.setNodes(this.folders);
    TreeGem.on(UIEvent.ClickItem, this.OnClickRow, this);
    const rateText = RichTextOutLine(ColorStr(rate, COLORSTR.White), COLORSTR.Yellow2, 2);
    UH.SetText(Rate, Language.Pet.GemComposeSuccRate + rateText);
    BtnReduce.onClick(() => this.setCount(this.count - 1));
    BtnAdd.onClick(() => this.setCount(this.count + 1));
    // "3.7" becomes 3. "abc" gives NaN and "0.5" gives 0, both falsy, so the current count is
    // passed on and written back over the typed text. "-2" gets through to setCount, which refuses
    // it and restores the text as well.
    ComposeNum.on(UIEvent.Submit, () => this.setCount(Math.floor(Number(ComposeNum.text)) || this.count));
    BtnCompose.onClick(() => this.target && composeGems(this.target.data, this.count));
    const { ResultData } = PetData.Inst();
    const flush = () => this.FlushConsume();
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    this.AddSmartDataCare(ResultData, flush, 'is_ts_gem_change', 'is_ts_gem_list_change');
    this.AddSmartDataCare(ResultData, () => this.FlushRed(), 'flush_gem_red');
    // Runs last, since it needs the tree's nodes in place. With an empty tree the argument is
    // undefined, openFolder returns at once and no gem is chosen.
    this.openFolder(this.folders[0]);
  }

  // ---- the tree

  /** An open folder shows its first gem; one that is closed leaves everything as it was. */
  private OnClickRow(row: UIComponent): void {
    const { TreeGem } = this.viewNode;
    const node = TreeGem.nodeOf(row) as TreeNode<ComposeFolder | ComposeLeaf> | null;
    if (node === null) return;
    if (!node.isFolder) this.select(node as TreeNode<ComposeLeaf>);
    else if (node.isOpen) this.openFolder(node);
    else TreeGem.selectedNode = null;
  }

  private openFolder(folder: TreeNode<ComposeFolder | ComposeLeaf> | undefined): void {
    // A missing folder or one without gems is left before anything is closed or selected, so the
    // gem shown before stays.
    const first = folder?.children?.[0];
    if (folder === undefined || first === undefined) return;
    const { TreeGem } = this.viewNode;
    // Folders exclude each other: opening one closes all the other top-level ones.
    for (const other of this.folders) if (other !== folder) TreeGem.close(other);
    TreeGem.selectedNode = first;
    TreeGem.scrollToNode(folder);
    this.select(first as TreeNode<ComposeLeaf>);
  }

  private FlushRed(): void {
    // Covers the rows that the tree holds now; a row filled later sets its own mark in SetData.
    for (const row of this.viewNode.TreeGem.children) (row as ButtonTree | ButtonLeaf).FlushRed();
  }

  // ---- the chosen gem

  private select(target: TreeNode<ComposeLeaf>): void {
    // A click on the gem already shown must not go on, since setCount(1) below would throw away
    // the amount the player entered.
    if (target === this.target) return;
    this.target = target;
    const { LastGem, Gem, ListLastAttrBase, ListAttrBase } = this.viewNode;
    const { id, attr } = target.data;
    const source = composeSource(target.data);
    LastGem.SetData(Item.Create({ item_id: source.id }));
    Gem.SetData(Item.Create({ item_id: id }));
    ListLastAttrBase.SetData(source.attr);
    ListAttrBase.SetData(
      attr.map((att_data): CompareRow => {
        // If the source adds 40 of the same type, last_add is 40; if it has no such type, it is 0
        // and the whole amount counts as gain.
        const last_add = source.attr.find(({ type }) => type === att_data.type)?.add ?? 0;
        return { att_data, last_add };
      }),
    );
    // Comes after target is set, because setCount ends in FlushConsume, which reads the new target
    // for the need.
    this.setCount(1);
  }

  private setCount(count: number): void {
    // At a count of 1 the reduce button passes 0, which is ignored. The text below is written even
    // then, so the field goes back to the valid count.
    if (count > 0) this.count = count;
    this.viewNode.ComposeNum.text = String(this.count);
    this.FlushConsume();
  }

  private FlushConsume(): void {
    if (this.target === undefined) return;
    // Asked for anew with every call, because a change in the bag leads here without a new
    // selection and held must be current.
    const { id, held } = composeSource(this.target.data);
    // With a gem_num of 3 and a count of 4 the need is 12: 12 held gems show green, 11 show red.
    const need = this.target.data.gem_num * this.count;
    const heldText = ColorStr(held, held >= need ? COLORSTR.Green1 : COLORSTR.Red1);
    UH.SetText(this.viewNode.ConsumeNum, Format(Language.Pet.GemUpTip, Item.GetName(id), heldText, need));
  }
}
