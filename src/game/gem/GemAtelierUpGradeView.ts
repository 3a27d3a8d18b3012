/*
 * Lets the player choose a target gem and two materials of its level, then passes the three to
 * GemAtelierMixSureView, where the merge is confirmed. The choice lives in select_list, by place,
 * and the list's own selection has to agree with it: the list marks a tapped row by itself, so
 * onGem unmarks a gem it doesn't accept. Changes of select_list end in showStuff, which redraws
 * the three places. A bag change or another tab starts the choice over through flush.
 */
import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { GemAtelierMixSureView } from './GemAtelierMixSureView';
import { GemShowItem } from './GemShowItem';
import { type GemEntry, GetUpGradeGemsList } from './gemLists';
import { GemKind } from './gemTables';

/** A gem's title on the tab of its kind. */
class GemMainTagItem extends BaseItemGB<string> {
  override viewNode = { title: child<UIText>() };

  override SetData(title: string): void {
    super.SetData(title);
    UH.SetText(this.viewNode.title, title);
  }
}

interface Stuff {
  gem: GemEntry | undefined;
  /**
   * Empties the place it was made for; showStuff binds it to the place's number.
   */
  remove: () => void;
}

class UpGradeStuff extends BaseItem<Stuff> {
  override viewNode = {
    ItemCall: child<ItemCell>(),
    BtnCha: child<UIButton>(),
    TargetName: child<UIText>(),
    Empty: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is bound once and asks for the data at each tap, so refilling the part doesn't
    // stack up handlers.
    this.viewNode.BtnCha.onClick(() => this.GetData().remove());
  }

  override SetData(stuff: Stuff): void {
    super.SetData(stuff);
    const { ItemCall, BtnCha, TargetName, Empty } = this.viewNode;
    const { gem } = stuff;
    ItemCall.SetData(gem && Item.Create({ item_id: gem.item_id }, { is_click: false }));
    BtnCha.visible = gem !== undefined;
    Empty.visible = gem === undefined;
    UH.SetText(TargetName, gem && Item.GetName(gem.item_id));
  }
}

/** Makes a gem of the next level from three of one level; the first one says which. */
@registView
export class GemAtelierUpGradeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierUpGrade',
    ViewName: 'GemAtelierUpGradeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
    { ResName: 'BtnTag', ExtendsClass: GemMainTagItem },
    { ResName: 'UpGradeStuff', ExtendsClass: UpGradeStuff },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TagList: child<UIList>(),
    GemList: child<UIList>(),
    BtnSure: child<UIButton>(),
    Target: child<UpGradeStuff>(),
    MainStuff: child<UpGradeStuff>(),
    SubStuff: child<UpGradeStuff>(),
  };
  private show_type = GemKind.Normal;
  /**
   * The entries in row order; unselect finds a gem's row by its index here.
   */
  private show_list: GemEntry[] = [];
  /** The target and two materials; the materials need a target. */
  private select_list: (GemEntry | undefined)[] = [];

  override InitData(): void {
    const { Board, TagList, GemList, BtnSure } = this.viewNode;
    this.show_type = GemKind.Normal;
    Board.SetData(new BoardData(this, Language.GemAtelier.UpGradeTitle));
    // The titles must stand in the order of GemKind, because the selected tab's index is used as
    // the kind.
    TagList.SetData(Language.GemAtelier.TagName);
    TagList.selectedIndex = GemKind.Normal;
    TagList.on(UIEvent.ClickItem, () => this.onTag(TagList.selectedIndex));
    GemList.on(UIEvent.ClickItem, (row: GemShowItem) => this.onGem(row.GetData()));
    BtnSure.onClick(this.onSure, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'GemItemChange');
    this.flush();
  }

  private flush(): void {
    const { GemList } = this.viewNode;
    this.show_list = GetUpGradeGemsList(this.show_type);
    // The three places must exist even when empty: onGem looks for an undefined one to fill, and
    // onSure compares the number of gems with this length.
    this.select_list = [undefined, undefined, undefined];
    GemList.selection.clear();
    GemList.SetData(this.show_list);
    this.showStuff();
  }

  private onTag(kind: GemKind): void {
    if (GetUpGradeGemsList(kind).length === 0) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.GemTagError);
      // The tap has already switched the tab, so it is set back to the kind still on show.
      this.viewNode.TagList.selectedIndex = this.show_type;
      return;
    }
    this.show_type = kind;
    this.flush();
  }

  /** The list has selected the gem already, or has not any more. */
  private onGem(gem: GemEntry): void {
    const { select_list } = this;
    const [target] = select_list;
    // Entries are compared by identity. With A as target, a tap on B gives place -1 and empty 1,
    // so B becomes the first material if its level fits; a tap on A gives place 0 and clears the
    // choice.
    const place = select_list.indexOf(gem);
    const empty = select_list.indexOf(undefined);
    if (place >= 0) {
      this.remove(place);
    } else if (empty < 0) {
      this.unselect(gem);
    } else if (target !== undefined && target.level !== gem.level) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.LevelGradeError);
      this.unselect(gem);
    } else {
      // Without a target, place 0 is the first empty one, because remove(0) clears the materials
      // too; so the first gem taken sets the level for the others.
      select_list[empty] = gem;
      this.showStuff();
    }
  }

  private remove(place: number): void {
    const { select_list } = this;
    // Place 0 holds the target, whose level the materials had to match, so they go with it; place
    // 2 is cleared alone.
    const places = place === 0 ? [0, 1, 2] : [place];
    for (const each of places) {
      const gem = select_list[each];
      select_list[each] = undefined;
      if (gem !== undefined) this.unselect(gem);
    }
    this.showStuff();
  }

  private unselect(gem: GemEntry): void {
    this.viewNode.GemList.selection.remove(this.show_list.indexOf(gem));
  }

  private showStuff(): void {
    const { Target, MainStuff, SubStuff } = this.viewNode;
    [Target, MainStuff, SubStuff].forEach((part, place) => {
      part.SetData({ gem: this.select_list[place], remove: () => this.remove(place) });
    });
  }

  private onSure(): void {
    // Filtering keeps the order, so with three gems the target comes first, as the confirming view
    // needs it. A shorter result means a place is empty.
    const gems = this.select_list.filter((gem) => gem !== undefined);
    if (gems.length < this.select_list.length) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.LackItemError);
    } else ViewManager.Inst().OpenView(GemAtelierMixSureView, gems);
  }
}
