import { TextHelper } from '#config/helpers/TextHelper';
import { UIButton } from '#platform/ui/UIButton';
import type { RedPoint } from './RedPoint';

/** Short titles look better with a gap between their two characters; a number stays whole. */
export function spacedTitle(title: string): string {
  return /^\D{2}$/.test(title) ? TextHelper.LetterSpacing(title, 1) : title;
}

/** A button with a red dot. */
export class CommonButton extends UIButton {
  override onSetup(): void {
    super.onSetup();
    this.title = spacedTitle(this.title);
  }

  ShowRedPoint(show: boolean): void {
    this.getChild<RedPoint>('redPoint')?.SetNum(show);
  }
}
