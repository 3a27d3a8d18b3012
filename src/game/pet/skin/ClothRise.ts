import { Timer, type TimerHandle } from '#framework/Timer';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { PetClothData } from './PetClothData';

const riseEffect = 4164140;
/** Seconds that the effect gets before the skin rises. */
const pause = 4;

const requestOf = (clothId: number) => `pet skin ${clothId}`;

/** Celebrates a skin's next level and asks for it: once at a time, and not any more when the window has closed. */
export class ClothRise {
  private timer: TimerHandle | undefined;

  constructor(
    private readonly stage: UIObject,
    private readonly effects: UIEffectShow,
  ) {
    stage.visible = false;
  }

  /** The text is told when the skin has risen. While the last level is on its way nobody knows the next one's price. */
  begin(clothId: number, text: string): void {
    if (this.timer !== undefined || isUnanswered(requestOf(clothId))) return;
    this.stage.visible = true;
    this.effects.PlayEff(riseEffect);
    const finish = () => {
      this.end();
      askRise(clothId, text);
    };
    this.timer = Timer.Inst().AddRunTimer(finish, pause, 1, false);
  }

  end(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
    this.stage.visible = false;
  }
}

function askRise(clothId: number, text: string): void {
  const level = () => PetClothData.Inst().clothOf(clothId)?.level ?? 0;
  const before = level();
  askOnce(
    requestOf(clothId),
    PetData.Inst().ResultData,
    () => level() > before,
    () => PetCtrl.Inst().SendPetReq(PET_OP_TYPE.CLOTH_UP, clothId),
    (hasRisen) => hasRisen && PublicPopupCtrl.Inst().Center(text),
  );
}
