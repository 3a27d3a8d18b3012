/*
 * Lets the player put a chosen book into a marked cell of the pet on show. PetTab picks the pet
 * and calls showPet, which rebuilds the cells, the mark and the price. The book comes from
 * PetSkillSelView through a callback and is held here, apart from the pet, until the server
 * confirms the learning. Studying checks book, pet, cell and price in turn, asks first if a better
 * skill would be lost, and then sends the request through changePet.
 */
import { Language } from '#config/Language';
import type { PetSkillRow } from '#config/tables/pets';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { changePet, petRequest } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetData } from './PetData';
import type { PetModelShowItem } from './PetModelShowItem';
import { PetSkillCell } from './PetSkillCell';
import { PetSkillMapView } from './PetSkillMapView';
import { PetSkillSelView } from './PetSkillSelView';
import { PetTab } from './PetTab';
import { petOther } from './petConfig';
import { buildSkillCells, cellValues, lockCost, maySkillBeLearnt, skillRow } from './petSkills';

/** Teaches a pet skills out of books. */
export class PetSkillPanel extends PetTab {
  protected override extendsCfg = [{ ResName: 'PetSkillCell', ExtendsClass: PetSkillCell }];
  protected override viewNode = {
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    PetModel: child<PetModelShowItem>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnSkillMap: child<UIObject>(),
    List: child<UIList>(),
    RTTip: child<UIText>(),
    BtnAdd: child<UIObject>(),
    SkillCell: child<ItemCell>(),
    BtnStudy: child<UIObject>(),
  };
  /**
   * Survives turning to another pet; it is dropped only after a successful learning, or replaced
   * by a new choice.
   */
  private book: PetSkillRow | undefined;
  /**
   * Kept from the last showPet, so that the price checked at the click matches the one in the tip.
   */
  private lockNum = 0;

  override InitPanelData(): void {
    super.InitPanelData();
    const { BtnLeft, BtnRight, BtnSkillMap, BtnAdd, BtnStudy } = this.viewNode;
    BtnLeft.onClick(() => this.turn(-1));
    BtnRight.onClick(() => this.turn(1));
    BtnSkillMap.onClick(() => ViewManager.Inst().OpenView(PetSkillMapView));
    BtnAdd.onClick(this.OnClickAdd, this);
    BtnStudy.onClick(this.OnClickStudy, this);
  }

  private turn(by: number): void {
    this.step(by);
    // This runs even when there is no pet on that side and step has changed nothing.
    this.viewNode.List.scrollToView(0);
  }

  protected override showPet(pet: PB_SCRolePetData): void {
    const { TxtName, TxtLevel, PetModel, BtnLeft, BtnRight, List, RTTip } = this.viewNode;
    // Tells a change of pet from a mere refresh of the same one, since only a change may move the
    // mark off a filled cell.
    const isOther = PetData.Inst().cur_pet_skill_info?.pet_index !== pet.petIndex;
    const { skill_list, lock_num } = buildSkillCells(pet);
    this.lockNum = lock_num;
    this.showArrows(BtnLeft, BtnRight);
    this.showLook(pet, TxtName, PetModel);
    UH.SetText(TxtLevel, pet.petLevel);
    // The marked cell is the one that a book goes into. For the next pet it stays marked unless it holds a skill there
    // while another one is empty.
    List.SetData(skill_list);
    const values = cellValues(pet);
    const mayMove = isOther && values[List.selectedIndex] !== 0 && values.includes(0);
    // A value of 0 is an empty cell and a negative one is not open. With values 7, 0, -1 and the
    // first cell marked, a newly shown pet gets the mark on index 1, while a refresh of the same
    // pet leaves it on 0. If nothing is marked and no cell is empty, indexOf gives -1 and nothing
    // becomes marked.
    if (List.selectedIndex < 0 || mayMove) List.selectedIndex = values.indexOf(0);
    const cost = `${lockCost(lock_num)}${Item.GetName(petOther()?.use_item_id ?? 0)}`;
    const texts = [lock_num, cost].map((text) => ColorStr(text, COLORSTR.Yellow2));
    // Only the server locks skills, if at all.
    RTTip.visible = lock_num > 0;
    UH.SetText(RTTip, Format(Language.Pet.cost_tip, ...texts));
    this.showBook();
  }

  private showBook(): void {
    const { SkillCell } = this.viewNode;
    SkillCell.visible = this.book !== undefined;
    if (this.book !== undefined) SkillCell.SetData(Item.Create({ item_id: this.book.skill_item_id }));
  }

  private OnClickAdd(): void {
    if (this.pet === undefined) return;
    ViewManager.Inst().OpenView(PetSkillSelView, {
      pet: this.pet,
      select: (book: PetSkillRow) => {
        // Stored before the check for a closed page, because only the drawing needs the view's
        // nodes.
        this.book = book;
        // On a slow line the books may have come after the page was closed.
        if (!this.view.isDisposed) this.showBook();
      },
    });
  }

  private OnClickStudy(): void {
    const popups = PublicPopupCtrl.Inst();
    const { book, pet } = this;
    const cell = this.viewNode.List.selectedIndex;
    const { select_skill_tip, SkillUnlockTip, PetSkillCover, SkillLearntTip } = Language.Pet;
    const water = petOther()?.use_item_id ?? 0;
    if (book === undefined) popups.Center(select_skill_tip);
    else if (pet === undefined) return;
    else if (!maySkillBeLearnt(pet) || cellValues(pet)[cell]! < 0) popups.Center(SkillUnlockTip);
    else if (cell < 0) return;
    else if (pet.skillList[cell] === book.skill_id) popups.Center(SkillLearntTip);
    else if (mayPay(water, lockCost(this.lockNum))) {
      const cb = () => this.learn(pet, cell, book);
      // Looks up the cell's skill anew each time, because it runs at the click and again when the
      // question is due. A book of colour 3 over a skill of colour 4 is worse; equal colours are
      // not, nor is a cell whose value has no skill row.
      const isWorse = () => {
        const former = skillRow(PetData.Inst().GetPetInfo(pet.petIndex)?.skillList[cell] ?? 0);
        return former !== undefined && book.skill_color < former.skill_color;
      };
      const request = petRequest(pet, PET_OP_TYPE.SKILL_LEARN, cell);
      if (!isWorse()) cb();
      else popups.AskFirst(request, () => (isWorse() ? { desc: PetSkillCover, cb } : undefined));
    }
  }

  /** The book stays chosen until it is used up; the next one goes into the next empty cell. */
  private learn(pet: PB_SCRolePetData, cell: number, book: PetSkillRow): void {
    // The cell also goes out as param_2, which changePet fills from it by default; the book
    // travels as its item id, not its skill id.
    const param = { cell, param_3: book.skill_item_id };
    changePet(pet, PET_OP_TYPE.SKILL_LEARN, param, (isLearnt) => {
      if (!isLearnt) return;
      // The player may have picked another book while the answer was on its way, and that choice
      // must stay.
      if (this.book === book) this.book = undefined;
      if (this.view.isDisposed) return;
      this.showBook();
      this.leave(cell);
    });
  }

  /** Marks the next empty cell, unless the player has marked another one meanwhile. */
  private leave(cell: number): void {
    const { List } = this.viewNode;
    if (this.pet === undefined || List.selectedIndex !== cell) return;
    const values = cellValues(this.pet);
    // The search starts at the cell just used and then wraps to the front. From cell 1, the values
    // 0, 7, 0 lead to index 2 and 0, 7, 8 to index 0; with no empty cell left the mark stays on 1.
    const next = values.indexOf(0, cell);
    List.selectedIndex = next >= 0 ? next : values.includes(0) ? values.indexOf(0) : cell;
  }
}
