import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { BoxDrawData } from '#game/activity/draws/BoxDrawData';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { RoleData } from '#game/role/RoleData';
import { roleSources } from '#game/role/roleSources';
import {
  PB_CSRolePetReq,
  PB_SCPetSendEvoAttr,
  PB_SCRolePetAllInfo,
  PB_SCRolePetRetInfo,
  PB_SCRolePetSignleInfo,
  PB_SCRoleTSGemSignleInfo,
} from '#proto';
import { showComposedAtOnce, tellPetGems, tellTsGem } from './gem/gemNews';
import { GetGemRed } from './gem/gemReds';
import { openPets } from './openPets';
import type { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetData } from './PetData';
import { openPetBox, petBoxRed } from './petBox';
import { evolutionRed } from './petEvolution';
import { embattledPet, fightingCapability } from './petFight';
import { applyPetResult } from './petResults';
import { PetClothData } from './skin/PetClothData';

export class PetCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = PetData.Inst();
    return [
      receive(PB_SCRolePetAllInfo, (message) => data.SetRolePetAllInfo(message)),
      receive(PB_SCRolePetSignleInfo, (message) => {
        tellPetGems(message.petNode);
        data.SetRolePetSignleInfo(message);
      }),
      receive(PB_SCRoleTSGemSignleInfo, (message) => {
        tellTsGem(message.tsGemNode);
        data.SetRoleTSGemSignleInfo(message);
      }),
      receive(PB_SCRolePetRetInfo, applyPetResult),
      receive(PB_SCPetSendEvoAttr, (message) => data.RecvPetEvoAttr(message)),
    ];
  }

  protected override ModCfg() {
    const { View, PetInfo, PetLevelUp, PetAdvence, PetSkill, PetGem, PetEvol, PetBox } = Mod.Pet;
    const pages = [View, PetInfo, PetLevelUp, PetAdvence, PetSkill, PetGem, PetEvol];
    return [...pages.map((modKey) => ({ modKey, open: openPets })), { modKey: PetBox, open: openPetBox }];
  }

  protected override initCtrl(): void {
    const data = PetData.Inst();
    const { ResultData } = data;
    const role = RoleData.Inst();
    roleSources.petCapability = fightingCapability;
    roleSources.embattledPet = embattledPet;
    const onBag = () => data.raise('flush_gem_red', 'flush_evol_red', 'flush_cloth_red');
    const clothRed = () => PetClothData.Inst().GerAllRed();
    const onPower = () => SMDTriggerNotify(role.ResultData, 'roleCap');
    const handles = [
      SMDHandle.Create(role.AdFlush, () => data.raise('flush_ad_red'), 'flush_info'),
      SMDHandle.Create(BagData.Inst().BagItemData, onBag, 'OtherChange'),
      // The role's power is shown with that of the pets beside it.
      SMDHandle.Create(ResultData, onPower, 'init', 'is_pet_change', 'is_embattle_change'),
      RemindRegister.Create(Mod.Pet.PetBox, ResultData, petBoxRed, 'flush_ad_red', 'is_pet_list_change'),
      RemindRegister.Create(Mod.Pet.PetGem, ResultData, GetGemRed, 'flush_gem_red'),
      RemindRegister.Create(Mod.Pet.PetEvol, ResultData, evolutionRed, 'flush_evol_red'),
      RemindRegister.Create(Mod.Pet.PetHuanHua, ResultData, clothRed, 'flush_cloth_red'),
    ];
    for (const handle of handles) this.handleCollector.Add(handle);
    BagNoticeFun.set(GET_TYPE.PET_GEM_ONCE, showComposedAtOnce);
    BagNoticeFun.set(GET_TYPE.PET_PET_TREASURE, (notice) => BoxDrawData.Inst().SetBoxRet(notice));
  }

  /** What the parameters mean depends on the type. The answer is a message that changes the data. */
  SendPetReq(
    type: PET_OP_TYPE,
    param_1 = 0,
    param_2 = 0,
    param_3 = 0,
    paramList: readonly number[] = [],
  ): void {
    const message = this.GetProtocol(PB_CSRolePetReq);
    Object.assign(message, { reqType: type, param_1, param_2, param_3, paramList: [...paramList] });
    this.SendToServer(message);
  }
}
