/*
 * Lists the models that the player owns and lets one be chosen and worn. The chosen id is kept
 * apart from the worn one: a click on a row changes only the choice and the details shown, and the
 * button then asks the server to wear it. When models arrive the list is rebuilt around the same
 * choice, and when the worn model changes only the button is refreshed.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { COLORS } from '#framework/enums/COLORS';
import { QualityColor, QualityColorOL } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { attrComponent } from './BlockAttrItem';
import { BlockCtrl } from './BlockCtrl';
import { BlockData } from './BlockData';
import { attrLine, colorAttrs } from './blockAttrs';

class BlockModelViewBagItem extends BaseItemGB<{ item_id: number }> {
  override viewNode = { NameShow: child<UIText>(), CellShow: child<ItemCell>() };

  override SetData(model: { item_id: number }): void {
    super.SetData(model);
    UH.SetText(this.viewNode.NameShow, Item.QuaNameOL(model.item_id, 2));
    this.viewNode.CellShow.SetData(Item.Create(model, { is_click: false }));
  }
}

/** The player's models, one of which is worn. */
@registView
export class BlockModelView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BlockModel,Block',
    ViewName: 'BlockModelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'BlockModel', ResName: 'BagItem', ExtendsClass: BlockModelViewBagItem },
    attrComponent,
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnChange: child<UIButton>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    StateSp: child<UILoader>(),
    NameShow: child<UIText>(),
    QuaShow: child<UIText>(),
    BagList: child<UIList>(),
    AttrList: child<UIList>(),
    StateAttr: child<UIText>(),
  };
  /** The chosen model, 0 for none. */
  private model = 0;

  override InitData(): void {
    const { Board, BtnChange, BtnLeft, BtnRight, BagList } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnChange.onClick(this.OnClickChange, this);
    BtnLeft.onClick(() => BagList.scrollPane.page(-1, true));
    BtnRight.onClick(() => BagList.scrollPane.page(1, true));
    // The window starts with the worn model chosen, so that its details appear first.
    this.model = BlockData.Inst().InfoMapId;
    const choose = (row: BlockModelViewBagItem) => {
      this.model = row.GetData().item_id;
      this.FlushShow();
    };
    // Sets the click handler once, with no rows and nothing selected; FlushBagList later hands
    // over only the rows.
    BagList.SetData([], choose, -1);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushBagList(), 'BlockModelItemChange');
    const { FlushData } = BlockData.Inst();
    // A change of the worn model affects neither the rows nor the details, so the button alone is
    // refreshed. FlushInfo is listened to as well because a full notice can also bring another
    // worn model.
    this.AddSmartDataCare(FlushData, () => this.FlushMapWear(), 'FlushInfoMapWear', 'FlushInfo');
    this.FlushBagList();
  }

  private FlushBagList(): void {
    const { BagList } = this.viewNode;
    const models = BlockData.Inst().GetModelBagList();
    BagList.SetData(models);
    // The choice is found again by its id, since its place can shift when the bag changes. If it
    // is not among the models the index is -1, and the details below are left alone.
    const index = models.findIndex(({ item_id }) => item_id === this.model);
    BagList.selectedIndex = index;
    BagList.scrollToView(index);
    if (index >= 0) this.FlushShow();
  }

  private FlushShow(): void {
    const row = Cfg.CfgBlockModelItemData?.[this.model];
    // An id without a row in the table, such as 0 for no choice, leaves the details as they are.
    if (row === undefined) return;
    const { StateSp, NameShow, QuaShow, AttrList, StateAttr } = this.viewNode;
    const { model, model_after, block_color_min } = row;
    UH.SetText(NameShow, Item.QuaNameOL(this.model, 2));
    // A row with an empty model list falls back to the first entry of model_after. The same
    // emptiness decides the sprite further down, so text and picture agree.
    UH.SetText(StateAttr, attrLine(model[0] ?? model_after[0]));
    const quality = Language.Common.ColorName[block_color_min];
    UH.SetText(QuaShow, Format(Language.Block.BlockModel.QuaShow, quality), QualityColor[block_color_min]);
    // A quality without an outline colour of its own gets a black one.
    QuaShow.outline = { color: QualityColorOL[block_color_min] ?? COLORS.Black, width: 2 };
    // The callback answers 1 whatever it is asked, and no blocks are passed in, so the player's
    // own filling plays no part in this call.
    AttrList.SetData(colorAttrs(this.model, () => 1));
    UH.SpriteName(StateSp, 'BlockModel', model.length > 0 ? 'WeiMan' : 'Man');
    // The button compares the choice with the worn model, so it has to follow each new choice too.
    this.FlushMapWear();
  }

  private FlushMapWear(): void {
    const { BtnChange } = this.viewNode;
    const { BtnWear, BtnWearing } = Language.Block.BlockFill;
    const isWorn = this.model === BlockData.Inst().InfoMapId;
    BtnChange.title = isWorn ? BtnWearing : BtnWear;
    // The worn model cannot be asked for again; the button comes back as soon as another one is
    // chosen.
    BtnChange.enabled = !isWorn;
  }

  private OnClickChange(): void {
    const { model } = this;
    const data = BlockData.Inst();
    if (model === 0) return;
    // The request is proved once the server reports this model as worn. The id is in the key, so
    // asking for model 5 and then for model 6 counts as two different requests.
    askOnce(
      `block model ${model}`,
      data.FlushData,
      () => data.InfoMapId === model,
      () => BlockCtrl.Inst().SendShenQiReqMapWear(model),
    );
  }
}
