/*
 * Draws one skill place of a pet and lets the player pay to open a closed one. SetData turns the
 * cell's record into a controller page, icon, lock image and name, and plays the learning effect
 * when the record asks for it. A click on the unlock button finds the pet through PetData's
 * cur_pet_skill_info, not through the record, then sends the request directly or after a question
 * about the price.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr, RichTextImg, RichTextOutLine } from '#framework/helpers/richText';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { SkillCell } from '#game/widgets/SkillCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { changePet, petRequest } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetData } from './PetData';
import { type PetSkillCellInfo, PetSkillCellState } from './petSkills';

const learntEffect = 4164015;

/** One of a pet's places for skills. */
export class PetSkillCell extends BaseItemGB<PetSkillCellInfo> {
  override viewNode = {
    Bg: child<UIObject>(),
    SkillCell: child<SkillCell>(),
    TxtName: child<UIRichText>(),
    ImgLock: child<UILoader>(),
    UnlockBtn: child<UIObject>(),
    EffectShow: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Bound once here because SetData can run many times on the same cell; the handler reads the
    // record that is current at the click.
    this.viewNode.UnlockBtn.onClick(this.OnClickUnlock, this);
  }

  override SetData(cell: PetSkillCellInfo): void {
    super.SetData(cell);
    const { Bg, SkillCell, TxtName, ImgLock, EffectShow } = this.viewNode;
    const { cfg, state, is_lock } = cell;
    // The state number is used directly as the page index, so the order of PetSkillCellState has
    // to match the pages of the controller.
    this.getController('CellStateCtrl')!.selectedIndex = state;
    Bg.greyed = state === PetSkillCellState.Unlock || state === PetSkillCellState.Lock;
    SkillCell.SetData(cfg?.skill_id ?? 0);
    ImgLock.visible = cfg !== undefined;
    UH.SpriteName(ImgLock, 'Pet', is_lock ? 'ChongWu0007SuoLe1' : 'ChongWu0006SuoKai1');
    // A missing cfg means that no skill is here: the icon gets id 0, the lock image is hidden and
    // the name gives way to a fixed text.
    if (cfg === undefined) UH.SetText(TxtName, Language.Pet.lock, COLORS.Yellow2);
    else UH.SetText(TxtName, Item.QuaNameOL(cfg.skill_item_id, 2));
    if (!cell.is_effect) return;
    // The flag is cleared on the record itself, so drawing the same record again doesn't replay
    // the effect and the sound.
    cell.is_effect = false;
    EffectShow.PlayEff(learntEffect);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
  }

  private OnClickUnlock(): void {
    const { index } = this.GetData();
    const data = PetData.Inst();
    const pet = data.GetPetInfo(data.cur_pet_skill_info?.pet_index ?? 0);
    if (pet === undefined) return;
    const unlock = () => changePet(pet, PET_OP_TYPE.SKILL_UNLOCK, { cell: index });
    // Only the first entry of the price list counts. Without one the cell is opened at once, with
    // no question; with one, a failed mayPay ends the click and nothing is sent.
    const [cost] = Cfg.CfgPetData?.kaigezi_rate[index]?.open ?? [];
    if (cost === undefined) unlock();
    else if (mayPay(cost.item_id, cost.num)) {
      const icon = RichTextImg('CommonAtlas', `Item${cost.item_id}`);
      const num = ColorStr(RichTextOutLine(cost.num, COLORSTR.Yellow2), COLORSTR.White);
      const desc = Format(Language.Pet.SkillUnlockForamt, icon, num);
      // This is the same key that changePet builds for the cell, so the question and the request
      // carry one name: cell 5 of pet 3 gives "pet 3", the type, then 5.
      const request = petRequest(pet, PET_OP_TYPE.SKILL_UNLOCK, index);
      PublicPopupCtrl.Inst().AskFirst(request, () => ({ desc, cb: unlock }));
    }
  }
}
