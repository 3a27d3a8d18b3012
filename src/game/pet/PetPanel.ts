import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { HighPerfList } from '#ui/effects/HighPerfList';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { GetPetGemRed } from './gem/gemReds';
import { PetData } from './PetData';
import { PetEmBattleView } from './PetEmBattleView';
import { PetEvolView } from './PetEvolView';
import { PetInfoCell } from './PetInfoCell';
import type { PetModelShowItem } from './PetModelShowItem';
import { PetReturnView } from './PetReturnView';
import { allAttrs, baseAttrs, type PetBaseAttr } from './petAttrs';
import { isEvolutionPayable, isEvolutionShown } from './petEvolution';
import { petLook } from './petLook';
import { sortedPets } from './petOrder';
import { PetClothData } from './skin/PetClothData';

const gemAnchor = 'BtnPetGem';
/** Larger values are shortened. */
const longestValue = 100_000;

class BtnPet extends BaseItemGB {
  override viewNode = { redPoint: child<RedPoint>() };

  SetNum(num: number | boolean): void {
    this.viewNode.redPoint.SetNum(num);
  }
}

class PetAttrCell extends BaseItem<PetBaseAttr> {
  override viewNode = { TxtName: child<UIText>(), TxtBase: child<UIText>(), TxtGrow: child<UIText>() };

  override SetData({ type, base_num, grow_num }: PetBaseAttr): void {
    const { TxtName, TxtBase, TxtGrow } = this.viewNode;
    const shown = (value: number) => (value > longestValue ? DataHelper.ConverMoney(value) : value);
    UH.SetText(TxtName, Format(Language.Pet.AttrShow, AttrListName[type]));
    UH.SetText(TxtBase, shown(base_num));
    UH.SetText(TxtGrow, `+${shown(grow_num)}`);
  }
}

/** All pets, and what the chosen one is and can do. */
export class PetPanel extends BasePanel {
  protected override extendsCfg = [
    { ResName: 'PetInfoCell', ExtendsClass: PetInfoCell },
    { ResName: 'PetAttrCell', ExtendsClass: PetAttrCell },
    { ResName: 'BtnPet', ExtendsClass: BtnPet },
  ];
  protected override viewNode = {
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    CapShow: child<MainCapItem>(),
    PetModel: child<PetModelShowItem>(),
    ListAttr: child<UIList>(),
    ListPet: child<UIList>(),
    BtnBuZhen: child<UIObject>(),
    BtnDetail: child<UIObject>(),
    BtnFree: child<UIObject>(),
    BtnGem: child<BtnPet>(),
    BtnHuanHua: child<BtnPet>(),
    BtnEvol: child<UIObject>(),
    EvolRedPoint: child<RedPoint>(),
  };

  override InitPanelData(): void {
    const { BtnBuZhen, BtnDetail, BtnFree, BtnGem, BtnHuanHua, BtnEvol, ListPet } = this.viewNode;
    const data = PetData.Inst();
    const open = ViewManager.Inst();
    BtnBuZhen.onClick(() => open.OpenView(PetEmBattleView));
    BtnGem.onClick(() => open.OpenView('PetGemView'));
    BtnHuanHua.onClick(() => open.OpenView('PetHuanHuaMain', data.CurShowPetIndex));
    BtnEvol.onClick(() => open.OpenView(PetEvolView, { index: data.CurShowPetIndex }));
    BtnDetail.onClick(this.OnClickDetail, this);
    BtnFree.onClick(this.OnClickFree, this);
    ListPet.content.addComponent(HighPerfList);

    const refresh = () => this.refresh();
    const { ResultData } = data;
    this.AddSmartDataCare(ResultData, refresh, 'is_pet_list_change', 'is_pet_change', 'is_embattle_change');
    this.AddSmartDataCare(ResultData, refresh, 'flush_gem_red', 'flush_cloth_wear');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.showGemButton(), 'roleLevel');
    const showDots = () => this.pet && this.showDots(this.pet);
    for (const key of [Mod.Pet.PetGem, Mod.Pet.PetHuanHua]) {
      this.handleCollector.Add(RemindGroupMonitor.Create(ModManger.TabMod(key), showDots));
    }
    hooks.guideAnchor(gemAnchor, BtnGem);
  }

  override InitPanel(): void {
    this.showGemButton();
    this.refresh();
  }

  private showGemButton(): void {
    this.viewNode.BtnGem.visible = FunOpen.Inst().GetFunIsOpen(Mod.Pet.PetGem).is_open;
  }

  private get pet(): PB_SCRolePetData | undefined {
    return PetData.Inst().GetPetInfo(PetData.Inst().CurShowPetIndex);
  }

  private refresh(): void {
    const pets = sortedPets();
    const isGone = this.pet === undefined;
    const pet = this.pet ?? pets[0];
    if (pet === undefined) return;
    const { ListPet } = this.viewNode;
    PetData.Inst().CurShowPetIndex = pet.petIndex;
    const choose = (row: unknown) => this.choose((row as PetInfoCell).GetData());
    ListPet.SetData(pets, choose, pets.indexOf(pet));
    ListPet.selectedIndex = pets.indexOf(pet);
    if (isGone) ListPet.scrollToView(0);
    this.showPet(pet);
  }

  private choose(pet: PB_SCRolePetData): void {
    if (pet.petIndex === PetData.Inst().CurShowPetIndex) return;
    PetData.Inst().CurShowPetIndex = pet.petIndex;
    this.showPet(pet);
  }

  private showPet(pet: PB_SCRolePetData): void {
    const { TxtName, TxtLevel, CapShow, PetModel, ListAttr, BtnEvol } = this.viewNode;
    const look = petLook(pet);
    UH.SetText(TxtName, look.name);
    PetModel.SetData(look.res);
    UH.SetText(TxtLevel, Format(Language.Pet.level, pet.petLevel));
    CapShow.SetData(String(pet.capability));
    ListAttr.SetData(baseAttrs(pet));
    BtnEvol.visible = isEvolutionShown(pet);
    this.showDots(pet);
  }

  private showDots(pet: PB_SCRolePetData): void {
    const { BtnGem, BtnHuanHua, EvolRedPoint } = this.viewNode;
    BtnGem.SetNum(GetPetGemRed(pet.petIndex));
    BtnHuanHua.SetNum(PetClothData.Inst().GerAllRed());
    EvolRedPoint.SetNum(isEvolutionShown(pet) && isEvolutionPayable(pet.petId));
  }

  private OnClickDetail(): void {
    if (this.pet !== undefined) ViewManager.Inst().OpenView(RoleAttrView, { attrList: allAttrs(this.pet) });
  }

  private OnClickFree(): void {
    const { pets, CurShowPetIndex } = PetData.Inst();
    if (pets.length === 1) PublicPopupCtrl.Inst().Center(Language.Pet.last_pet_tip);
    else ViewManager.Inst().OpenView(PetReturnView, CurShowPetIndex);
  }

  override ClosePanel(): void {
    PetData.Inst().CurShowPetIndex = 0;
    hooks.guideAnchor(gemAnchor, null);
  }
}
