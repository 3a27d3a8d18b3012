/*
 * Shows a box of core chips being opened, by filling in the steps that BoxShowView leaves open.
 * The gains are read from CoreCrisisBoxData, which stores them before it opens this window: each
 * card gets one gain, its chips are counted up, and fillCards shows all gains together. An index
 * therefore has to stay below cardCount.
 */
import { Timer } from '#framework/Timer';
import { BoxDrawType } from '#game/activity/draws/BoxDrawType';
import { BoxShowView, boxShowNodes } from '#game/activity/draws/BoxShowView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CoreCrisisBoxData } from './CoreCrisisBoxData';
import { CoreCrisisCard } from './CoreCrisisCard';
import { CoreGainCard, CoreGainCards } from './CoreGainCards';

/** Seconds. */
const timePerChip = 0.075;

/** A box of core chips opens; its chips are counted one by one. */
@registView
export class CoreCrisisBoxView extends BoxShowView {
  protected override viewRegcfg = {
    UIPackName: 'CoreCrisisBox,CoreCrisisCard',
    ViewName: 'CoreCrisisBox',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.Block,
  };
  protected override extendsCfg = [
    { PkgName: 'CoreCrisisCard', ResName: 'CoreCrisisCard', ExtendsClass: CoreCrisisCard },
    { ResName: 'GainCard', ExtendsClass: CoreGainCard },
    { ResName: 'GainCards', ExtendsClass: CoreGainCards },
  ];
  protected override viewNode = {
    ...boxShowNodes(),
    GgCard: child<CoreGainCard>(),
    GgRetCards: child<CoreGainCards>(),
  };
  protected override readonly effects = { burst: 4164119, card: 4164120 };

  /**
   * Without a known quality the puppet of the High box is used.
   */
  protected override get puppetName(): string {
    return `core_crisis_box${CoreCrisisBoxData.Inst().BoxQuality ?? BoxDrawType.High}`;
  }

  protected override get card(): CoreGainCard {
    return this.viewNode.GgCard;
  }

  protected override get cardCount(): number {
    return CoreCrisisBoxData.Inst().OpenBoxRet.length;
  }

  protected override fillCard(index: number): void {
    this.card.SetData(CoreCrisisBoxData.Inst().OpenBoxRet[index]!);
  }

  protected override afterCard(index: number, done: () => void): void {
    const { num } = CoreCrisisBoxData.Inst().OpenBoxRet[index]!;
    let counted = 0;
    const tick = () => this.card.showCounted(++counted);
    // Sets the exact number whatever the ticks have reached, and only then reports done, so the
    // next step does not start in mid-count.
    const end = () => {
      this.card.showCounted(num);
      done();
    };
    // The count lasts 0.075 seconds a chip, so 40 chips take 3 seconds. The first tick shows 1, as
    // counted rises before it is shown.
    this.timers.add(Timer.Inst().AddCountDownTT(tick, end, timePerChip * num, timePerChip, false));
  }

  protected override fillCards(): void {
    this.viewNode.GgRetCards.SetData(CoreCrisisBoxData.Inst().OpenBoxRet);
  }
}
