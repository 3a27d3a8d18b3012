import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { PetAvatarCell } from '#game/widgets/PetAvatarCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GetPetGemRed } from './gem/gemReds';
import { PetData } from './PetData';
import { mayEvolve } from './petEvolution';

/** A pet in a list, with its battle position. */
export class PetInfoCell extends BaseItemGB<PB_SCRolePetData> {
  override viewNode = {
    Head: child<PetAvatarCell>(),
    TxtLevel: child<UIText>(),
    RedPoint: child<RedPoint>(),
    pos: child<UIObject>(),
    LbTitle: child<UIText>(),
  };

  override SetData(pet: PB_SCRolePetData): void {
    super.SetData(pet);
    const { Head, TxtLevel, RedPoint, pos, LbTitle } = this.viewNode;
    const { petId, petOrder, petIndex, petLevel } = pet;
    const position = PetData.Inst().PetAllInfo?.fightPetIndex.indexOf(petIndex) ?? -1;
    Head.SetData({ petId, petOrder, petIndex });
    UH.SetText(TxtLevel, Format(Language.Pet.grade_level, petLevel));
    RedPoint.SetNum(mayEvolve(pet) || GetPetGemRed(petIndex) > 0);
    pos.visible = position >= 0;
    LbTitle.visible = position >= 0;
    UH.SetText(LbTitle, Format(Language.Pet.EmIndexTip, position + 1));
  }
}
