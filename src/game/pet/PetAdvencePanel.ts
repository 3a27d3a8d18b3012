/*
 * Shows the chosen pet with its present and next order, the attributes of both and what the step
 * takes, and sends the request to awaken it. A choice in the list leads to `showPet`, which
 * redraws the panel and ends with `showCost` and `showTwin`; these two also run alone when the bag
 * or the line-up changes. The price on display and the checks behind the button read the same
 * `nextCost`, so they agree. Where a second pet is needed, `PetAdvenceSelView` returns its index,
 * and `twin` tests that choice again at each use.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { NumToWrord } from '#config/helpers/numberWords';
import { Language } from '#config/Language';
import type { PetAdvanceRow } from '#config/tables/pets';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { DialogTipsParam } from '#game/dialogs/DialogTipsView';
import { HelpView } from '#game/dialogs/HelpView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { HuanHuaAttCell } from '#game/widgets/HuanHuaAttCell';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { PetAvatarCell } from '#game/widgets/PetAvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { CommonTipData, CommonTipView } from '#ui/popups/CommonTipView';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { changePet, petRequest } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetAdvenceSelView } from './PetAdvenceSelView';
import { PetData } from './PetData';
import type { PetModelShowItem } from './PetModelShowItem';
import { PetTab } from './PetTab';
import { orderRow, petRow } from './petConfig';
import { isTwin } from './petFight';
import { petLook } from './petLook';

const riseEffects = { pet: 4164024, attributes: 4164014 };
/**
 * Serves both as the length of a turn and as the number of heads that the last page keeps.
 */
const headsOnPage = 3;
/** Where the present order stands beside the next one. */
const orderPlace = 20;

const headOf = ({ petId, petOrder, petIndex, petLevel: level }: PB_SCRolePetData) => {
  return { petId, petOrder, petIndex, level };
};

class PetHeadSelect extends BaseItemGB<PB_SCRolePetData> {
  override viewNode = { Head: child<PetAvatarCell>() };

  override SetData(pet: PB_SCRolePetData): void {
    super.SetData(pet);
    this.viewNode.Head.SetData(headOf(pet));
  }
}

/** Awakens a pet, order by order; higher orders take a second pet of its kind. */
export class PetAdvencePanel extends PetTab {
  protected override extendsCfg = [
    { ResName: 'PetHeadSelect', ExtendsClass: PetHeadSelect },
    { ResName: 'PetAdvenceAttCell', ExtendsClass: HuanHuaAttCell },
  ];
  protected override viewNode = {
    ListPet: child<UIList>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnDesc: child<UIObject>(),
    TxtName: child<UIText>(),
    PetModel: child<PetModelShowItem>(),
    TxtOrder: child<UIText>(),
    TxtNextOrder: child<UIText>(),
    GpNext: child<UIObject>(),
    ListAttr: child<UIList>(),
    GpUp: child<UIObject>(),
    CostCell: child<ItemCell>(),
    TxtCostName: child<UIRichText>(),
    TxtCostNum: child<UIRichText>(),
    BtnAdd: child<UIObject>(),
    CostPetHead: child<PetAvatarCell>(),
    TxtCostPetGrade: child<UIText>(),
    BtnAdvence: child<UIObject>(),
    ImgMax: child<UIObject>(),
    EffectShowPet: child<UIEffectShow>(),
    EffectShowAttr: child<UIEffectShow>(),
  };
  /** The pet that the next order takes, 0 for none. */
  private twinIndex = 0;

  override InitPanelData(): void {
    super.InitPanelData();
    const { BtnLeft, BtnRight, BtnDesc, BtnAdd, BtnAdvence } = this.viewNode;
    BtnLeft.onClick(() => this.turnPage(-1));
    BtnRight.onClick(() => this.turnPage(1));
    BtnDesc.onClick(() => ViewManager.Inst().OpenView(HelpView, petRow(this.pet?.petId ?? 0)?.desc));
    BtnAdd.onClick(this.OnClickAdd, this);
    BtnAdvence.onClick(this.OnClickAdvence, this);
    // A change in the bag touches only the price: the amount held, its colour and whether it is
    // enough.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.showCost(), 'OtherChange');
    // A change of the line-up may make the chosen second pet unfit; `showTwin` then drops it.
    this.AddSmartDataCare(PetData.Inst().ResultData, () => this.showTwin(), 'is_embattle_change');
  }

  protected override refresh(): void {
    super.refresh();
    const { ListPet } = this.viewNode;
    const choose = (row: unknown) => this.chooseHead((row as PetHeadSelect).GetData());
    ListPet.SetData(PetData.Inst().pets, choose, this.place);
    ListPet.selectedIndex = this.place;
  }

  /**
   * A tap on the head that is already chosen changes nothing and keeps the second pet.
   */
  private chooseHead(pet: PB_SCRolePetData): void {
    if (pet.petIndex !== this.pet?.petIndex) this.choose(pet);
  }

  protected override choose(pet: PB_SCRolePetData): void {
    // Must come before `super.choose`, while `this.pet` is still the former pet. Fresh data for
    // the same pet keeps the chosen second pet; a different pet starts without one.
    if (pet.petIndex !== this.pet?.petIndex) this.twinIndex = 0;
    super.choose(pet);
  }

  /** Whole heads stand in the list after a turn; one that was cut off counts as turned over. */
  private turnPage(direction: number): void {
    const { scrollPane, numItems, children, columnGap } = this.viewNode.ListPet;
    const step = (children[0]?.width ?? 0) + columnGap;
    // Rounded, so that a fraction of a pixel left by scrolling doesn't pass for a cut head.
    const position = Math.round(scrollPane.posX);
    const first = Math.floor(position / step);
    const cut = position > first * step ? 1 : 0;
    // With steps of 100, a position of 250 and 12 pets, `first` is 2 and `cut` is 1; a turn to the
    // right gives min(2 + 4, 9) = 6 and scrolls to 600.
    const next = Math.min(first + direction * (headsOnPage + cut), numItems - headsOnPage);
    // With fewer than three pets `next` is negative; the lower bound of 0 keeps the list at its
    // start.
    scrollPane.scrollTo(Math.max(0, next) * step, 0, true);
  }

  /** The row of the pet's order while there is a next one. */
  private get nextCost(): PetAdvanceRow | undefined {
    const { petId = 0, petOrder = 0 } = this.pet ?? {};
    // The price of a step stands in the row of the order it starts from. For a pet of order 2, row
    // 3 must exist, but row 2 is returned; at the highest order the result is undefined.
    return orderRow(petId, petOrder + 1) && orderRow(petId, petOrder);
  }

  protected override showPet(pet: PB_SCRolePetData): void {
    const { TxtName, PetModel, TxtOrder, TxtNextOrder, GpNext, ListAttr, GpUp, ImgMax } = this.viewNode;
    const { petId, petOrder } = pet;
    const { advence_order } = Language.Pet;
    const next = orderRow(petId, petOrder + 1);
    this.showLook(pet, TxtName, PetModel);
    UH.SetText(TxtOrder, Format(advence_order, NumToWrord(petOrder)));
    UH.SetText(TxtNextOrder, Format(advence_order, NumToWrord(petOrder + 1)));
    ListAttr.SetData(AttrHelper.AttrChangeData(orderRow(petId, petOrder)?.up_att ?? [], next?.up_att));
    // At the highest order the present order stands alone in the middle. Its width is read after
    // the text was set, because it may depend on the text.
    TxtOrder.x = next === undefined ? (this.view.width - TxtOrder.width) / 2 : orderPlace;
    for (const part of [GpNext, TxtNextOrder, GpUp]) part.visible = next !== undefined;
    ImgMax.visible = next === undefined;
    this.showCost();
    this.showTwin();
    if (this.hasRisen(petOrder)) this.celebrate();
  }

  private celebrate(): void {
    this.viewNode.EffectShowPet.PlayEff(riseEffects.pet);
    this.viewNode.EffectShowAttr.PlayEff(riseEffects.attributes);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
  }

  /**
   * Stops effects left over from an earlier showing, so that they don't appear without an
   * awakening.
   */
  override OnVisible(): void {
    this.viewNode.EffectShowPet.StopAllEff();
    this.viewNode.EffectShowAttr.StopAllEff();
  }

  // ---- what the next order takes

  private showCost(): void {
    const row = this.nextCost;
    // At the highest order there is no price to fill in, and `showPet` hides the group for the
    // step.
    if (row === undefined) return;
    const { CostCell, TxtCostName, TxtCostNum } = this.viewNode;
    const { up_order_item_id: item_id, item_id_num } = row;
    // The amount held turns red when it falls short: 3 held of 5 shows a red 3 before `/5`.
    const held = ColorStr(Item.GetNum(item_id), this.isPayable ? COLORSTR.White : COLORSTR.Red1);
    CostCell.SetData(Item.Create({ item_id }));
    UH.SetText(TxtCostName, Item.QuaNameOL(item_id));
    UH.SetText(TxtCostNum, `${held}/${item_id_num}`);
  }

  private get isPayable(): boolean {
    const row = this.nextCost;
    // Holding exactly the price is enough. Without a next order the answer is false.
    return row !== undefined && Item.GetNum(row.up_order_item_id) >= row.item_id_num;
  }

  private get needsTwin(): boolean {
    return (this.nextCost?.need_myself_num ?? 0) > 0;
  }

  /** The pet that was chosen to go into this one, as long as it may. */
  private get twin(): PB_SCRolePetData | undefined {
    // Looked up anew each time, since the pet may have left the list or stopped being a match
    // after it was chosen.
    const twin = PetData.Inst().GetPetInfo(this.twinIndex);
    return twin && this.pet && isTwin(twin, this.pet) ? twin : undefined;
  }

  private showTwin(): void {
    const { BtnAdd, CostPetHead, TxtCostPetGrade } = this.viewNode;
    const { twin } = this;
    // Forgets a choice that no longer holds, so it neither returns by itself later nor shows as
    // selected in the selection window.
    if (twin === undefined) this.twinIndex = 0;
    else CostPetHead.SetData(headOf(twin));
    // Stays visible after a choice, so the player can still pick another pet.
    BtnAdd.visible = this.needsTwin;
    TxtCostPetGrade.visible = this.needsTwin;
    CostPetHead.visible = this.needsTwin && twin !== undefined;
    UH.SetText(TxtCostPetGrade, Format(Language.Pet.CostPetGrade, NumToWrord(this.pet?.petOrder ?? 0)));
  }

  private OnClickAdd(): void {
    if (this.pet === undefined) return;
    ViewManager.Inst().OpenView(PetAdvenceSelView, {
      pet: this.pet,
      selected: this.twinIndex,
      // Only remembers the choice and redraws; nothing is sent to the server until the player
      // awakens the pet.
      select: (petIndex: number) => {
        this.twinIndex = petIndex;
        this.showTwin();
      },
    });
  }

  // ---- awakening

  private OnClickAdvence(): void {
    const { pet, twin } = this;
    if (pet === undefined) return;
    // Missing items and a missing second pet get the same message, and no request is sent.
    if (!this.isPayable || (this.needsTwin && twin === undefined)) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.LackItemError);
    } else if (!this.needsTwin || twin === undefined) this.advance(pet);
    else {
      // A step that takes a second pet is confirmed by the player first. `question` is handed over
      // as a function and gives undefined if either pet is gone when it runs.
      PublicPopupCtrl.Inst().AskFirst(
        petRequest(pet, PET_OP_TYPE.GRADE_UP),
        () => this.question(),
        ({ desc, cb }) => {
          const tip = new CommonTipData(Language.Pet.PetAdvence, desc, cb, 'left');
          ViewManager.Inst().OpenView(CommonTipView, tip);
        },
      );
    }
  }

  private question(): DialogTipsParam | undefined {
    const { pet, twin } = this;
    if (pet === undefined || twin === undefined) return undefined;
    const { name } = petLook(pet);
    // One name serves for both, since the second pet is of the same kind; only the orders in front
    // of it can differ.
    const desc = Format(Language.Pet.AdvenceTip, `${twin.petOrder}${name}`, `${pet.petOrder}${name}`);
    // The callback keeps the two pets named in the question, so a later choice in the panel
    // doesn't change what is confirmed.
    return { desc, cb: () => this.advance(pet, twin) };
  }

  /** The window waits for the answer. */
  private advance(pet: PB_SCRolePetData, twin?: PB_SCRolePetData): void {
    // Kept in a local constant, so the answer unlocks the same window that was locked.
    const { parentView } = this;
    // The request carries the index of the second pet, or an empty list when the step takes none.
    const list = twin === undefined ? [] : [twin.petIndex];
    const isAsked = changePet(pet, PET_OP_TYPE.GRADE_UP, { list }, () => {
      parentView.Touchable = true;
    });
    // Locks the window only if a request went out; otherwise no answer would come to unlock it.
    if (isAsked) parentView.Touchable = false;
  }
}
