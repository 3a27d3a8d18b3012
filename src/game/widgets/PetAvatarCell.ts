import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { petRow } from '#game/pet/petConfig';
import { PetClothData } from '#game/pet/skin/PetClothData';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

export interface PetAvatarData {
  /** The pet's kind. */
  petId: number;
  petOrder: number;
  /** Which of the player's pets it is; -1 for somebody else's. */
  petIndex: number;
  level?: number;
}

/** The heads of skins leave more room around them. */
const skinScale = 1.2;

/** A pet's head in the frame of its quality; windows that show it need the package "Pet". */
export class PetAvatarCell extends BaseItem<PetAvatarData> {
  override viewNode = {
    BgColor: child<UILoader>(),
    Icon: child<UILoader>(),
    OrderIcon: child<UILoader>(),
    GpLevel: child<UIObject>(),
    TxtLevel: child<UIText>(),
  };

  override SetData(pet: PetAvatarData): void {
    super.SetData(pet);
    const { BgColor, Icon, OrderIcon, GpLevel, TxtLevel } = this.viewNode;
    const row = petRow(pet.petId);
    UH.SpriteName(BgColor, 'CommonAtlas', `PinZhi${row?.pet_color ?? 0}`);
    const skin = PetClothData.Inst().wornBy(pet.petIndex);
    UH.SetIcon(Icon, skin?.icon_id ?? row?.pet_icon, ICON_TYPE.ITEM);
    Icon.setScale(skin === undefined ? 1 : skinScale);
    UH.SpriteName(OrderIcon, 'Pet', `JueBiao_${pet.petOrder}`);
    GpLevel.visible = pet.level !== undefined;
    UH.SetText(TxtLevel, `Lv.${pet.level}`);
  }
}
