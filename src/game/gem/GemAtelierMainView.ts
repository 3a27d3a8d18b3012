/*
 * Lists the normal drawings, shows one of them in detail and opens the views that work on gems and
 * drawings. The drawing on show is kept as an id in showing_id, which InitData, onNews and
 * onDrawing settle before calling flush; flush then fills the detail side from that id. News from
 * flush_info refills the list and may move the choice to the drawing that changed. The inlay and
 * detail buttons first check that the drawing's level isn't 0, since 0 means it is still locked.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { lackText, tellLack } from '#game/bag/lacks';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoardCC } from '#ui/frames/CommonBoardCC';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { drawingName } from './drawingName';
import {
  type DrawingEntry,
  GetDrawsAttrList,
  GetDrawsCanedAttrList,
  GetGemDetail,
  GetGemDrawingList,
} from './drawings';
import { GemAtelierData } from './GemAtelierData';
import { GemAtelierGemChangeView } from './GemAtelierGemChangeView';
import { GemAtelierGemUpView } from './GemAtelierGemUpView';
import { GemAtelierInsetView } from './GemAtelierInsetView';
import { GemAttrCell } from './GemAttrCell';
import { GemDrawingShow } from './GemDrawingShow';
import { GemKind } from './gemTables';

const helpText = 17;
const riseEffect = 4164015;
/**
 * The name under which the inlay button is given to the guide; CloseCallBack must withdraw it
 * under the same name.
 */
const insetAnchor = 'GemAtelierMainBtnInset';

class GemMainRecipeItem extends BaseItemGB<DrawingEntry> {
  override viewNode = {
    Locked: child<UIObject>(),
    LevelStr: child<UIText>(),
    Name: child<UIText>(),
    DrawQua: child<UILoader>(),
    DrawIcon: child<UILoader>(),
    eff: child<UIEffectShow>(),
  };

  override SetData(entry: DrawingEntry): void {
    const { Locked, LevelStr, Name, DrawQua, DrawIcon, eff } = this.viewNode;
    const { item_id, level, color } = entry;
    // Read before super.SetData puts the new entry in its place, or the two levels could not be
    // compared.
    const former = this._data;
    super.SetData(entry);
    // The effect needs the same item at a higher level than the row held: 2 to 3 plays it, 3 to 3
    // doesn't. A first fill has no former entry, and a row that now shows another item is passed
    // over.
    if (former?.item_id === item_id && former.level < level) eff.PlayEff(riseEffect);
    Locked.visible = level === 0;
    LevelStr.visible = level > 0;
    UH.SetText(LevelStr, Language.GemAtelier.LvShow + level);
    UH.SetText(Name, Item.GetName(item_id));
    UH.SpriteName(DrawQua, 'CommonAtlas', `PinZhi${color}`);
    UH.SetIcon(DrawIcon, Item.GetIconId(item_id), ICON_TYPE.ITEM);
  }
}

/** The drawings with their levels, and the way to all that is done with gems. */
@registView
export class GemAtelierMainView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelier',
    ViewName: 'GemAtelierMainView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'GemMainAttr', ExtendsClass: GemAttrCell },
    { ResName: 'RecipeItem', ExtendsClass: GemMainRecipeItem },
    { ResName: 'GemShow', ExtendsClass: GemDrawingShow },
  ];
  protected override viewNode = {
    Board: child<CommonBoardCC>(),
    BtnInset: child<UIButton>(),
    BtnGemChange: child<UIButton>(),
    BtnGemUp: child<UIButton>(),
    BtnRecipeDetail: child<UIButton>(),
    RecipeList: child<UIList>(),
    RecipeName: child<UIText>(),
    RecipeLevel: child<UIText>(),
    RecipeAttr: child<UIList>(),
    GemShow: child<GemDrawingShow>(),
    DiscountsTab: child<UIObject>(),
  };
  private showing_id = 0;
  /** The changes of drawings that were shown already. */
  private seenChanges = 0;

  override InitData(): void {
    const { Board, BtnInset, BtnGemChange, BtnGemUp, BtnRecipeDetail, RecipeList } = this.viewNode;
    const { flush_info } = GemAtelierData.Inst();
    Board.SetData(new BoardData(this, Language.GemAtelier.Title, helpText));
    Board.SetCoreMark(CoreCrisisType.Gem);
    BtnInset.onClick(this.onInset, this);
    BtnGemChange.onClick(() => ViewManager.Inst().OpenView(GemAtelierGemChangeView));
    BtnGemUp.onClick(() => ViewManager.Inst().OpenView(GemAtelierGemUpView));
    BtnRecipeDetail.onClick(this.onDetail, this);
    hooks.guideAnchor(insetAnchor, BtnInset);
    const entries = GetGemDrawingList(GemKind.Normal);
    // With an empty list the id falls back to 0.
    this.showing_id = entries[0]?.drawing_id ?? 0;
    // Changes made before the opening count as seen, so the first news doesn't move the choice
    // because of them.
    this.seenChanges = flush_info.draw_changes;
    RecipeList.SetData(entries);
    RecipeList.selectedIndex = 0;
    RecipeList.on(UIEvent.ClickItem, (row: GemMainRecipeItem) => this.onDrawing(row.GetData()));
    this.AddSmartDataCare(flush_info, () => this.onNews(), 'needflush');
    this.flush();
  }

  /** A drawing that changed comes on show. */
  private onNews(): void {
    const { RecipeList } = this.viewNode;
    const entries = GetGemDrawingList(GemKind.Normal);
    const { oper_draw_id, draw_changes } = GemAtelierData.Inst().flush_info;
    // The counter tells a changed drawing from other news. If 4 was seen and 5 arrives, the choice
    // may jump; further news with 5 leaves the player's choice alone.
    const isChanged = draw_changes !== this.seenChanges;
    this.seenChanges = draw_changes;
    // The changed drawing may be missing from this list of normal ones; the choice then stays
    // where it was.
    if (isChanged && entries.some(({ drawing_id }) => drawing_id === oper_draw_id))
      this.showing_id = oper_draw_id;
    RecipeList.SetData(entries);
    // The index is looked up again by id because the refilled list may have another order; an id
    // that isn't found gives -1.
    RecipeList.selectedIndex = entries.findIndex(({ drawing_id }) => drawing_id === this.showing_id);
    this.flush();
  }

  private flush(): void {
    const { GemShow, RecipeName, RecipeLevel, RecipeAttr, BtnRecipeDetail, BtnInset, DiscountsTab } =
      this.viewNode;
    const detail = GetGemDetail(this.showing_id);
    const isMax = GemAtelierData.Inst().IsDrawMax(this.showing_id);
    UH.SetText(RecipeName, drawingName(detail));
    UH.SetText(RecipeLevel, Language.GemAtelier.LevelShow + detail.level);
    GemShow.SetData(this.showing_id);
    RecipeAttr.SetData(GetDrawsAttrList(this.showing_id));
    BtnRecipeDetail.greyed = GetDrawsCanedAttrList(this.showing_id).length === 0;
    // At the highest level the inlay button is hidden, so onInset can't be tapped for such a
    // drawing.
    BtnInset.visible = !isMax;
    DiscountsTab.visible = !isMax;
  }

  /**
   * A locked drawing is still put on show; the message about its lacking item comes on top of
   * that.
   */
  private onDrawing({ drawing_id, item_id, level }: DrawingEntry): void {
    this.showing_id = drawing_id;
    this.flush();
    if (level === 0) tellLack(item_id, lackText(item_id, Language.GemAtelier.LevelError));
  }

  private onInset(): void {
    // The core limit is asked about the next level: a drawing at level 3 is tested with 4. A true
    // answer keeps the inlay view shut.
    const { level } = GetGemDetail(this.showing_id);
    const { CoreLimitForGemTips } = Language.CoreCrisis;
    if (level === 0) PublicPopupCtrl.Inst().Center(Language.GemAtelier.DrawUnAct);
    else if (!isHeldByCore(CoreCrisisType.Gem, level + 1, CoreLimitForGemTips)) {
      ViewManager.Inst().OpenView(GemAtelierInsetView, { show_id: this.showing_id });
    }
  }

  private onDetail(): void {
    if (GemAtelierData.Inst().GetDrawLevel(this.showing_id) === 0) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.DrawUnAct);
      return;
    }
    const attrs = GetDrawsCanedAttrList(this.showing_id);
    // RoleAttrView takes its attributes under other field names, so type and add are renamed.
    const attrList = attrs.map(({ type, add }) => ({ attrType: type, attrValue: add }));
    ViewManager.Inst().OpenView(RoleAttrView, { attrList });
  }

  override CloseCallBack(): void {
    // Null withdraws the button from the guide, which would otherwise keep hold of a node of a
    // closed view.
    hooks.guideAnchor(insetAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
