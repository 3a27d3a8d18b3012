import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ObjectPool } from '#framework/ObjectPool';
import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import type { Node } from '#platform/scene/Node';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { GetOpenBoxSpeed } from './autoOpening';
import { BOX_STATUS } from './BOX_STATUS';
import { BoxData } from './BoxData';
import { checkBoxCloseed, checkBoxOpened, SetBoxStatus } from './boxMachine';

/** Where the puppet stands, with y upwards. */
const place = [250, -300] as const;
/** Seconds of the box's movements. */
const seconds = { charge: 0.24, fastCharge: 0.1, open: 1.47, icon: 0.5, close: 0.35 };
/** The box works without its puppet when that does not load by then. */
const loadPatience = 5;

/**
 * The box on the main screen. Its movements are the clock of the box's status: each tells `BoxData` of its end,
 * whether the main screen is seen or not.
 */
export class MainBoxShow extends BaseItem {
  override viewNode = { UIEffectShow: child<UIEffectShow>(), IconEquip: child<UILoader>() };
  private readonly spine = ObjectPool.Get(UISpineShow);
  private isReady = false;
  /** The status that the box acts on; none when its movement has ended, so that the same may follow again. */
  private shown: BOX_STATUS | undefined = BOX_STATUS.Init;
  private stepTimer: TimerHandle | undefined;
  private iconTimer: TimerHandle | undefined;

  InitData(): void {
    this.viewNode.IconEquip.visible = false;
    this.initBox();
    this.stepTimer = Timer.Inst().AddRunTimer(() => this.begin(), loadPatience, 1, false);
  }

  /** Loads the puppet, unless it is there or on its way. */
  initBox(): void {
    this.spine.reInit(ResPath.Box(), (node) => this.onPuppet(node));
  }

  private onPuppet(node: Node): void {
    node.setPosition(...place);
    this.content.insertChild(node, 0);
    this.spine.addEffect(this.viewNode.UIEffectShow, 'uiEffect');
    this.begin();
  }

  private begin(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.play('idle', true);
    this.FlushBoxStatus();
  }

  /** Starts what the box's status asks for. */
  FlushBoxStatus(): void {
    const data = BoxData.Inst();
    const status = data.GetBoxStatus();
    const before = this.shown;
    const isKnown = status === BOX_STATUS.Init || data.GetBoxEquipInfo() !== undefined;
    if (!this.isReady || !isKnown || status === before) return;
    this.shown = status;
    if (status === BOX_STATUS.OPENING) this.charge();
    else if (status === BOX_STATUS.OPENANI) this.open(before === BOX_STATUS.Init);
    else if (status === BOX_STATUS.OPENED) this.showIcon();
    else if (status === BOX_STATUS.CLOSEING) this.close();
    else if (status === BOX_STATUS.CLOSEED) this.play('idle', true);
    else if (status === BOX_STATUS.Init) this.rest();
  }

  // ---- movements

  /** The box gathers strength, the longer the better the piece. */
  private charge(count = 1): void {
    // Welfare coins follow a piece without a pause.
    this.hideIcon();
    const openUp = () => SetBoxStatus(BOX_STATUS.OPENANI);
    if (GetOpenBoxSpeed() > 1) {
      this.after(seconds.fastCharge, openUp);
      return;
    }
    this.play(`xunhuan${count + 1}`);
    const isLast = count >= BoxData.Inst().GetBoxEquipQualiy();
    this.after(seconds.charge, isLast ? openUp : () => this.charge(count + 1), isLast);
  }

  /** A piece that waited for the player's login is shown only when they tap the box. */
  private open(isWaiting: boolean): void {
    this.play('open');
    AudioManager.Inst()?.Play(AudioTag.KaiXiangZi);
    this.after(seconds.open, () => {
      if (isWaiting) SetBoxStatus(BOX_STATUS.OPENED);
      else checkBoxOpened();
      this.play('open_idle', true);
    });
    Timer.Inst().CancelTimer(this.iconTimer);
    const rise = () => {
      this.showIcon();
      this.getTransition('equip_up')?.play();
    };
    this.iconTimer = Timer.Inst().AddRunTimer(rise, seconds.icon, 1, false);
  }

  private showIcon(): void {
    const { IconEquip } = this.viewNode;
    const piece = BoxData.Inst().GetBoxEquip();
    IconEquip.visible = piece !== undefined;
    if (piece !== undefined) UH.SetIcon(IconEquip, Item.GetIconId(piece.itemId), ICON_TYPE.ITEM);
  }

  private hideIcon(): void {
    Timer.Inst().CancelTimer(this.iconTimer);
    this.viewNode.IconEquip.visible = false;
  }

  private close(): void {
    this.hideIcon();
    this.play('close');
    this.after(seconds.close, checkBoxCloseed);
  }

  /** Nothing is known of the box any more. */
  private rest(): void {
    Timer.Inst().CancelTimer(this.stepTimer);
    this.hideIcon();
    this.play('idle', true);
  }

  private play(name: string, loop = false): void {
    this.spine.play({ name, loop, check: true });
  }

  /** The next step of the movement, or its end; it is dropped when the box has something else to do by then. */
  private after(delay: number, step: () => void, isEnd = true): void {
    const { shown } = this;
    Timer.Inst().CancelTimer(this.stepTimer);
    const run = () => {
      if (BoxData.Inst().GetBoxStatus() !== shown) return;
      if (isEnd) this.shown = undefined;
      step();
    };
    this.stepTimer = Timer.Inst().AddRunTimer(run, delay, 1, false);
  }

  override onDestroy(): void {
    super.onDestroy();
    Timer.Inst().CancelTimer(this.stepTimer);
    Timer.Inst().CancelTimer(this.iconTimer);
    ObjectPool.Push(this.spine);
  }
}
