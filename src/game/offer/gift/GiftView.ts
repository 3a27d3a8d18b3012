import { LooperHandle } from '#framework/handles/LooperHandle';
import { gameClock } from '#framework/time/gameClock';
import { ActivityData } from '#game/activity/ActivityData';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { isSoldOut, type Pack, type PackOffer } from '../pack/Pack';
import { flyToEntry } from './flyToEntry';

/** What each window of gifts has. */
export const giftNodes = () => ({
  BtnLeft: child<UIObject>(),
  BtnRight: child<UIObject>(),
  BtnBuy: child<UIObject>(),
});

/** Tells a pack apart from a later one in its place. */
export const keyOf = ({ end, id }: Pack) => `${end}-${id}`;

/**
 * The base of the windows that leaf through packs on offer for a short time. They stay with the pack that the player
 * looks at, close with the last one, and fly to the entry that opens them again. The parameter is the key of the pack
 * to begin with.
 */
export abstract class GiftView extends BaseView<unknown> {
  protected override viewNode = giftNodes();
  private key: unknown;
  protected pack: Pack | undefined;

  protected abstract get offer(): PackOffer;
  protected abstract show(pack: Pack): void;
  /** Called in every frame with the seconds that are left for the pack. */
  protected showTime(_left: number): void {}

  override InitData(key: unknown): void {
    const { BtnLeft, BtnRight, BtnBuy } = this.viewNode;
    this.key = key;
    BtnLeft.onClick(() => this.turn(-1));
    BtnRight.onClick(() => this.turn(1));
    BtnBuy.onClick(() => this.pack && this.offer.Buy(this.pack));
    this.AddSmartDataCare(this.offer.ResultData, () => this.FlushData());
    this.handleCollector.Add(LooperHandle.Create(() => this.passTime()));
    this.FlushData();
  }

  private turn(step: number): void {
    const packs = this.offer.GetPackList();
    const next = packs[packs.findIndex((pack) => keyOf(pack) === this.key) + step];
    this.key = next && keyOf(next);
    this.FlushData();
  }

  private FlushData(): void {
    const packs = this.offer.GetPackList();
    const pack = packs.find((one) => keyOf(one) === this.key) ?? packs[0];
    this.pack = pack;
    if (pack === undefined) {
      this.closeEmpty();
      return;
    }
    this.key = keyOf(pack);
    const { BtnLeft, BtnRight, BtnBuy } = this.viewNode;
    BtnLeft.visible = pack !== packs[0];
    BtnRight.visible = pack !== packs.at(-1);
    BtnBuy.greyed = isSoldOut(pack);
    this.show(pack);
    this.passTime();
  }

  private passTime(): void {
    if (this.pack?.end !== undefined) this.showTime(Math.max(0, this.pack.end - gameClock.server));
  }

  override closeView(): void {
    flyToEntry(this, this.offer.type);
  }

  override CloseCallBack(): void {
    ActivityData.Inst().CheckRandOpenData();
  }
}
