import { AttrHelper } from '#config/helpers/AttrHelper';
import { errorText } from '#config/helpers/errorText';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { HuanHuaAttCell } from '#game/widgets/HuanHuaAttCell';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { changePet } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import type { PetModelShowItem } from './PetModelShowItem';
import { PetTab } from './PetTab';
import { expItems, levelAttrs, levelNeed, needToHighest } from './petConfig';
import { levelFood } from './petFood';

/** What the server says of pets that would outgrow their role. */
const aboveRole = 210;
const riseEffects = { pet: 4164014, attributes: 4164024 };

/** Something that pets eat; its place is how requests name it. */
interface PetFood {
  item_id: number;
  exp: number;
}

class PetCellExp extends BaseItemGB<PetFood> {
  override viewNode = { ItemCell: child<ItemCell>(), TxtExp: child<UIText>() };

  override SetData(food: PetFood): void {
    super.SetData(food);
    const { ItemCell, TxtExp } = this.viewNode;
    const item = { item_id: food.item_id, num: Item.GetNum(food.item_id) };
    ItemCell.SetData(Item.Create(item, { is_click: false, is_num: true, is_num_zero: true }));
    UH.SetText(TxtExp, Format(Language.Pet.exp, food.exp));
  }
}

/** Feeds a pet until it grows. */
export class PetLevelUpPanel extends PetTab {
  protected override extendsCfg = [
    { ResName: 'PetCellExp', ExtendsClass: PetCellExp },
    { ResName: 'PetLevelUpAttrCell', ExtendsClass: HuanHuaAttCell },
  ];
  protected override viewNode = {
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    PetModel: child<PetModelShowItem>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    ListAttr: child<UIList>(),
    PetExpPro: child<UIProgressBar>(),
    ExpList: child<UIList>(),
    GpUp: child<UIObject>(),
    BtnUpOne: child<UIObject>(),
    BtnUpTen: child<UIObject>(),
    ImgMax: child<UIObject>(),
    EffectShow: child<UIEffectShow>(),
    EffectShow2: child<UIEffectShow>(),
  };

  override InitPanelData(): void {
    super.InitPanelData();
    const { BtnLeft, BtnRight, BtnUpOne, BtnUpTen, ExpList } = this.viewNode;
    BtnLeft.onClick(() => this.step(-1));
    BtnRight.onClick(() => this.step(1));
    BtnUpOne.onClick(this.OnClickUpOne, this);
    BtnUpTen.onClick(this.OnClickUpTen, this);
    ExpList.SetData(expItems(), (cell) => this.OnClickFood((cell as PetCellExp).GetData()));
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => ExpList.redraw(), 'OtherChange');
  }

  protected override showPet(pet: PB_SCRolePetData): void {
    const { TxtName, TxtLevel, PetModel, BtnLeft, BtnRight, ListAttr, PetExpPro, GpUp, ImgMax } =
      this.viewNode;
    const { petId, petLevel, petExp } = pet;
    const need = levelNeed(petId, petLevel);
    this.showArrows(BtnLeft, BtnRight);
    this.showLook(pet, TxtName, PetModel);
    UH.SetText(TxtLevel, `Lv.${petLevel}`);
    ListAttr.SetData(
      AttrHelper.AttrChangeData(levelAttrs(petId, petLevel) ?? [], levelAttrs(petId, petLevel + 1)),
    );
    PetExpPro.visible = need !== undefined;
    PetExpPro.max = need ?? 1;
    PetExpPro.value = Number(petExp);
    PetExpPro.title = `${petExp}/${need}`;
    GpUp.visible = need !== undefined;
    ImgMax.visible = need === undefined;
    if (this.hasRisen(petLevel)) this.celebrate();
  }

  private celebrate(): void {
    this.viewNode.EffectShow.PlayEff(riseEffects.pet);
    this.viewNode.EffectShow2.PlayEff(riseEffects.attributes);
    AudioManager.Inst()?.Play(AudioTag.ShengJi);
  }

  override OnVisible(): void {
    this.viewNode.EffectShow.StopAllEff();
    this.viewNode.EffectShow2.StopAllEff();
  }

  private OnClickFood({ item_id }: PetFood): void {
    if (mayPay(item_id, 1))
      this.feed({ slot: expItems().findIndex((food) => food.item_id === item_id), num: 1 });
  }

  /** As much as the next level needs, of the first food that there is. */
  private OnClickUpOne(): void {
    this.feedUpTo((petId, level) => levelNeed(petId, level) ?? 0);
  }

  /** All there is of the first food, as far as the pet can grow. */
  private OnClickUpTen(): void {
    this.feedUpTo(needToHighest);
  }

  /** A pet that has eaten enough grows as soon as its role has. */
  private feedUpTo(needOf: (petId: number, level: number) => number): void {
    const { pet } = this;
    if (pet === undefined) return;
    const lack = needOf(pet.petId, pet.petLevel) - Number(pet.petExp);
    if (lack > 0) this.feed(levelFood(lack));
    else PublicPopupCtrl.Inst().Center(errorText(aboveRole));
  }

  private feed(food: { slot: number; num: number } | undefined): void {
    if (this.pet === undefined || food === undefined) return;
    changePet(this.pet, PET_OP_TYPE.LEVEL_UP, { param_2: food.slot, param_3: food.num });
  }
}
