/*
 * Lists the skill books that the player holds, by tab, and hands the chosen one to whoever opened
 * the window. Each tab change takes a fresh snapshot of the books and builds the rows from it in
 * the same order, so a row's index also finds its book. Confirming passes that book to the select
 * callback and closes the window. Nothing is spent or sent from here.
 */
import { Language } from '#config/Language';
import type { PetSkillRow } from '#config/tables/pets';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { heldBooks } from './petSkills';
import { TabPetSkill } from './TabPetSkill';

interface BookRow {
  cfg: PetSkillRow;
  /**
   * True if the pet knows the skill in any of its cells. It only changes the look of the row: such
   * a book can still be chosen, and PetSkillPanel compares it with the marked cell alone.
   */
  is_studyed: boolean;
}

class PetSkillSelCell extends BaseItemGB<BookRow> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    TxtName: child<UIRichText>(),
    ImgStudyed: child<UIObject>(),
  };

  override SetData(row: BookRow): void {
    super.SetData(row);
    const { ItemCell, TxtName, ImgStudyed } = this.viewNode;
    const { skill_item_id: item_id } = row.cfg;
    const show = { is_num: true, is_click: false, is_gray: row.is_studyed };
    // The count is read from the bag while the row is drawn, so it isn't part of the snapshot.
    ItemCell.SetData(Item.Create({ item_id, num: Item.GetNum(item_id) }, show));
    UH.SetText(TxtName, Item.QuaNameOL(item_id, 2));
    ImgStudyed.visible = row.is_studyed;
  }
}

export interface PetSkillSelParam {
  pet: PB_SCRolePetData;
  /**
   * Called with the chosen book just before the window closes; closing it in another way calls
   * nothing.
   */
  select: (book: PetSkillRow) => void;
}

/** Lets the player choose a skill book from the bag. */
@registView
export class PetSkillSelView extends BaseView<PetSkillSelParam> {
  protected override viewRegcfg = {
    UIPackName: 'PetSkill',
    ViewName: 'PetSkillSelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TabPetSkill', ExtendsClass: TabPetSkill },
    { ResName: 'PetSkillSelCell', ExtendsClass: PetSkillSelCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TabList: child<UIList>(),
    List: child<UIList>(),
    None: child<UIObject>(),
    BtnSelect: child<UIObject>(),
  };

  /** Those on show: the bag may change meanwhile. */
  private books: PetSkillRow[] = [];

  override InitData(): void {
    const { Board, TabList, BtnSelect } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnSelect.onClick(this.OnClickSelect, this);
    TabList.SetData(Language.Pet.pet_skill_tab, () => this.showPage());
  }

  private showPage(): void {
    const { TabList, List, None } = this.viewNode;
    const { skillList } = this.ViewParams!.pet;
    // Replaced together with the rows below. If only one of the two were renewed, the selected
    // index could point to a different book.
    this.books = heldBooks(TabList.selectedIndex);
    const rows = this.books.map((cfg): BookRow => {
      return { cfg, is_studyed: skillList.includes(cfg.skill_id) };
    });
    List.SetData(rows);
    // The first book is marked in advance, so confirming at once takes it. An empty page gets -1,
    // which finds no book in OnClickSelect and leads to the hint, with the window left open.
    List.selectedIndex = rows.length > 0 ? 0 : -1;
    None.visible = rows.length === 0;
  }

  private OnClickSelect(): void {
    const { List } = this.viewNode;
    const book = this.books[List.selectedIndex];
    if (book === undefined) {
      PublicPopupCtrl.Inst().Center(Language.Pet.no_select_skill);
      return;
    }
    this.ViewParams!.select(book);
    this.closeView();
  }
}
