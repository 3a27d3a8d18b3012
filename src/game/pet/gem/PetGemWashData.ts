import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { PetData } from '../PetData';
import { tsGemRow } from './gemRows';

/** An affix of the gem that is washed. */
export interface WashAffix {
  type: number;
  value: number;
  /** A locked affix outlives the wash. */
  isLocked: boolean;
  /** Its place among the gem's affixes. */
  index: number;
}

/** The special gem that is being washed, with the player's locks; they last as long as the window. */
export class PetGemWashData extends DataBase {
  gem_index = 0;
  level = 0;
  affixes: WashAffix[] = [];

  /** Takes the gem as it is now; the same gem keeps its locks by place. */
  SetPetGemWahInfo(gemIndex: number): void {
    const gem = PetData.Inst().GetGemInfo(gemIndex);
    const before = gemIndex === this.gem_index ? this.affixes : [];
    this.gem_index = gemIndex;
    this.level = gem?.gemLevel ?? 0;
    this.affixes = (gem?.attrType ?? []).map((type, index) => {
      return { type, value: gem!.attrValue[index] ?? 0, isLocked: before[index]?.isLocked ?? false, index };
    });
  }

  clear(): void {
    this.gem_index = 0;
    this.level = 0;
    this.affixes = [];
  }

  changeWashFlag(index: number): void {
    const affix = this.affixes[index];
    if (affix === undefined) return;
    affix.isLocked = !affix.isLocked;
    PetData.Inst().raise('is_gem_wash_flag_change');
  }

  private get locked(): WashAffix[] {
    return this.affixes.filter(({ isLocked }) => isLocked);
  }

  get lock_num(): number {
    return this.locked.length;
  }

  get lockMask(): number {
    return bit.flag(this.locked.map(({ index }) => index));
  }

  /** Every affix that the gem can have is locked: a wash would change nothing. */
  get isAllLocked(): boolean {
    return this.lock_num >= (tsGemRow(this.level)?.up_att_num ?? 0);
  }

  override onSwitch(): void {
    this.clear();
  }
}
