import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BasePanel } from '#ui/BasePanel';
import { UH } from '#ui/UH';
import { PetData } from './PetData';
import type { PetModelShowItem } from './PetModelShowItem';
import { petLook } from './petLook';

/** A page of the pet window that tends one pet at a time. Each page keeps its own choice. */
export abstract class PetTab extends BasePanel {
  private petIndex = 0;
  /** How far the pet had come when it was last shown. */
  private seenStage = 0;

  protected abstract showPet(pet: PB_SCRolePetData): void;

  protected get pet(): PB_SCRolePetData | undefined {
    return PetData.Inst().GetPetInfo(this.petIndex);
  }

  override InitPanelData(): void {
    const refresh = () => this.refresh();
    const { ResultData } = PetData.Inst();
    this.AddSmartDataCare(ResultData, refresh, 'is_pet_change', 'is_pet_list_change', 'flush_cloth_wear');
  }

  override InitPanel(): void {
    this.refresh();
  }

  /** Shows the chosen pet as it is now, the first one when the choice is gone. */
  protected refresh(): void {
    const pet = this.pet ?? PetData.Inst().pets[0];
    if (pet !== undefined) this.choose(pet);
  }

  protected choose(pet: PB_SCRolePetData): void {
    if (pet.petIndex !== this.petIndex) this.seenStage = 0;
    this.petIndex = pet.petIndex;
    this.showPet(pet);
  }

  /** To the pet so many places on. */
  protected step(by: number): void {
    const next = PetData.Inst().pets[this.place + by];
    if (next !== undefined) this.choose(next);
  }

  protected get place(): number {
    return PetData.Inst().pets.findIndex(({ petIndex }) => petIndex === this.petIndex);
  }

  protected showArrows(left: UIObject, right: UIObject): void {
    left.visible = this.place > 0;
    right.visible = this.place < PetData.Inst().pets.length - 1;
  }

  protected showLook(pet: PB_SCRolePetData, name: UIText, model: PetModelShowItem): void {
    const look = petLook(pet);
    UH.SetText(name, look.name);
    model.SetData(look.res);
  }

  /** Tells once when the pet on show has come further, a level or an order for example. */
  protected hasRisen(stage: number): boolean {
    const hasRisen = this.seenStage > 0 && stage > this.seenStage;
    this.seenStage = stage;
    return hasRisen;
  }
}
