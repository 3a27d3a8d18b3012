import { Cfg } from '#config/tables/index';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';

export interface PetAvatarData {
  /** The pet's kind. */
  petId: number;
  petOrder: number;
  /** Which of the player's pets it is; -1 for somebody else's. */
  petIndex: number;
  level?: number;
}

/** A pet's head in the frame of its quality. */
export class PetAvatarCell extends BaseItem<PetAvatarData> {
  override viewNode = {
    BgColor: child<UILoader>(),
    Icon: child<UILoader>(),
    GpLevel: child<UIObject>(),
    TxtLevel: child<UIText>(),
  };

  override SetData(pet: PetAvatarData): void {
    super.SetData(pet);
    const { BgColor, Icon, GpLevel, TxtLevel } = this.viewNode;
    const row = Cfg.CfgPetData?.pet.find(({ pet_id }) => pet_id === pet.petId);
    UH.SpriteName(BgColor, 'CommonAtlas', `PinZhi${row?.pet_color ?? 0}`);
    UH.SetIcon(Icon, row?.pet_icon, ICON_TYPE.ITEM);
    GpLevel.visible = pet.level !== undefined;
    UH.SetText(TxtLevel, `Lv.${pet.level}`);
  }
}
