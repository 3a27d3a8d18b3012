import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import { Tween } from '#platform/tween/Tween';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

export interface OtherEntry {
  /** How many steps the entry waits before it slides. */
  index: number;
  bg: string;
  title: string;
  icon: string;
  mod_key: number;
}

/** Seconds between two entries' slides, and those that a slide takes. */
export const slideStep = 0.05;
const outside = 291;

/** An entry of the top bar's menu. */
export class MainOtherCell extends BaseItemGB<OtherEntry> {
  override viewNode = {
    Bg: child<UILoader>(),
    Title: child<UIText>(),
    Icon: child<UILoader>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(entry: OtherEntry): void {
    super.SetData(entry);
    const { Bg, Title, Icon, RedPoint } = this.viewNode;
    UH.SpriteName(Bg, 'MainOther', entry.bg);
    UH.SpriteName(Icon, 'MainOther', entry.icon);
    UH.SetText(Title, entry.title);
    RedPoint.SetNum(RemindCtrl.Inst().GetRemindNum(entry.mod_key));
  }

  /** Once the list has put the entry into its place. */
  OpenShow(): void {
    this.slide(outside, 0);
  }

  CloseShow(): void {
    this.slide(0, outside);
  }

  private slide(from: number, to: number): void {
    Tween.stopAll(this);
    this.x = from;
    new Tween(this as MainOtherCell)
      .wait(slideStep * this.GetData().index)
      .to({ x: to }, slideStep)
      .start();
  }
}
