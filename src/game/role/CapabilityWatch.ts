import { RoleData } from './RoleData';
import { roleSources } from './roleSources';

/** For those who celebrate a rise of the power. What only becomes known after a login is none. */
export class CapabilityWatch {
  private last = 0;
  private knewPets = false;

  /** The power now and at the last look; `pre` is 0 when there is nothing to compare with. */
  look(): { cur: number; pre: number } {
    const cur = RoleData.Inst().GetCapability();
    const knowsPets = roleSources.petCapability() !== undefined;
    const pre = knowsPets === this.knewPets ? this.last : 0;
    this.last = cur;
    this.knewPets = knowsPets;
    return { cur, pre };
  }
}
