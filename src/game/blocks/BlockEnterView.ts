/*
 * Shows a summary of the worn model: its name and icon, the attributes gained from its blocks and
 * from active achievements, and how far it is filled. InitData wires the buttons and then fills
 * everything in one pass from BlockData. The attribute rows and the progress text are small item
 * classes that only format what they are given. The enter button leads on to BlockView.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGP } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BlockConfig } from './BlockConfig';
import { BlockData } from './BlockData';
import { BlockView } from './BlockView';
import { modelAttrs } from './blockAttrs';
import { countColors } from './blockGrid';

class BlockEnterViewAttrItem extends BaseItem<AttrAmount> {
  override viewNode = { AttrName: child<UIText>(), AttrVal: child<UIText>() };

  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.AttrName, `${AttrListName[type]}：`);
    UH.SetText(this.viewNode.AttrVal, AttrHelper.Percent(type, add));
  }
}

class BlockEnterViewProgressNum extends BaseItemGP {
  override viewNode = { ProgressShow: child<UIText>() };

  /**
   * Reads value and max as they are at the call, so both have to be set before it.
   */
  FlushShow(): void {
    UH.SetText(this.viewNode.ProgressShow, `${this.value}/${this.max}`);
  }
}

/** The worn model in short, with all that blocks give. */
@registView
export class BlockEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BlockEnter',
    ViewName: 'BlockEnterView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'AttrItem', ExtendsClass: BlockEnterViewAttrItem },
    { ResName: 'ProgressNum', ExtendsClass: BlockEnterViewProgressNum },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnEnter: child<UIObject>(),
    NameShow: child<UIText>(),
    CellShow: child<ItemCell>(),
    AttrList: child<UIList>(),
    /** Stands where the attributes would. */
    NoAttr: child<UIText>(),
    ProgressShow: child<BlockEnterViewProgressNum>(),
  };

  override InitData(): void {
    const { Board, BtnEnter } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnEnter.onClick(() => ViewManager.Inst().OpenView(BlockView));
    hooks.guideAnchor('BlockEnterBtn', BtnEnter);
    this.FlushInfo();
  }

  private FlushInfo(): void {
    const { NameShow, CellShow, AttrList, NoAttr, ProgressShow } = this.viewNode;
    const data = BlockData.Inst();
    const model = data.InfoMapId;
    // Model 0 means that none is worn; there is no item to name or draw, so the nodes stay as they
    // are.
    if (model === 0) return;
    const blocks = data.GetBlocksByModelId(model);
    CellShow.SetData(Item.Create({ item_id: model }, { is_click: false }));
    UH.SetText(NameShow, Item.QuaNameOL(model, 2));
    // Achievements are active up to a number, not one by one: with InfoActivateSeq 3, the rows
    // with seq 1, 2 and 3 count and the row with seq 4 does not.
    const levels = data.GetAchieveShowList().filter(({ seq }) => seq <= data.InfoActivateSeq);
    // The attributes of the model and those of the achievements go into one list before summing,
    // so the player sees a single total and not two separate sources.
    const attrs = sumAttrs([...modelAttrs(model, blocks), ...levels.flatMap(({ achieve }) => achieve)]);
    AttrList.SetData(attrs);
    UH.SetText(NoAttr, attrs.length === 0 ? Language.Block.BlockFill.Block0Tips : '');
    // The maximum is the 36 cells of a model, 6 by 6, so a count of 20 reads as 20/36.
    ProgressShow.max = BlockConfig.MODEL_POS_MAX;
    ProgressShow.value = countColors(blocks)[0]!;
    ProgressShow.FlushShow();
  }

  override CloseCallBack(): void {
    // InitData registered the button under this name; null takes it back, as the button goes away
    // with the window.
    hooks.guideAnchor('BlockEnterBtn', null);
  }
}
