import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { childList } from '#ui/nodes';
import { showSprite } from './LingShiCell';
import { LingShiConfig } from './LingShiConfig';

const mostStars = 5;

/** The stars that a spirit has, and the places for those that it can still get. */
export class LingShiStars extends BaseItem {
  override viewNode = { Star: childList<UILoader>(mostStars) };

  Show(color: number, stars: number): void {
    this.viewNode.Star.forEach((star, index) => {
      star.visible = index < (LingShiConfig.StarMax[color] ?? 0);
      showSprite(star, index < stars ? 'LingShiStar' : 'LingShiStar0');
    });
  }

  /** Where a star stands, counted from 1. */
  CenterOf(star: number): { x: number; y: number } {
    const { x, y, width, height } = this.viewNode.Star[star - 1]!;
    return { x: x + width / 2, y: y + height / 2 };
  }
}
