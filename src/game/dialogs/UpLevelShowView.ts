/*
 * Shows the level before and the level after as pictures and closes itself after a countdown.
 * OpenCallBack picks one of two layouts from the parameter: with captions each number is one whole
 * picture and a second pair of numbers appears, without them a level is split into its digits and
 * the second pair is hidden. Both layouts set the visibility of every picture and caption, so
 * neither relies on the state that the other left.
 */
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { startCloseTimer } from './closeTimer';

/** A growth from one level to another; with captions it has a second part, as grades and stars do. */
export interface UpLevelParam {
  level_before: number;
  level_after: number;
  plus_before?: number;
  plus_after?: number;
  level_w_b?: string;
  level_w_a?: string;
  /**
   * Its presence alone picks the layout with captions. The other captions and the two plus numbers
   * are read only in that case.
   */
  plus_w_b?: string;
  plus_w_a?: string;
}

/** Celebrates a new level in large digits. */
@registView
export class UpLevelShowView extends BaseView<UpLevelParam> {
  protected override viewRegcfg = {
    UIPackName: 'UpLevelShow',
    ViewName: 'UpLevelShowView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    before_l: child<UILoader>(),
    before_r: child<UILoader>(),
    word_b: child<UIText>(),
    p_before_l: child<UILoader>(),
    p_before_r: child<UILoader>(),
    p_word_b: child<UIText>(),
    after_l: child<UILoader>(),
    after_r: child<UILoader>(),
    word_a: child<UIText>(),
    p_after_l: child<UILoader>(),
    p_after_r: child<UILoader>(),
    p_word_a: child<UIText>(),
    CloseTimer: child<TimeMeter>(),
  };

  override InitData(): void {
    startCloseTimer(this.viewNode.CloseTimer, () => this.closeView());
  }

  override OpenCallBack(): void {
    const nodes = this.viewNode;
    const param = this.ViewParams!;
    const { level_before, level_after, plus_w_b } = param;
    if (plus_w_b !== undefined) {
      showWhole(nodes.before_l, nodes.before_r, nodes.word_b, level_before, param.level_w_b);
      showWhole(nodes.p_before_l, nodes.p_before_r, nodes.p_word_b, param.plus_before, plus_w_b);
      showWhole(nodes.after_l, nodes.after_r, nodes.word_a, level_after, param.level_w_a);
      showWhole(nodes.p_after_l, nodes.p_after_r, nodes.p_word_a, param.plus_after, param.plus_w_a);
      return;
    }
    for (const word of [nodes.word_b, nodes.p_word_b, nodes.word_a, nodes.p_word_a]) word.visible = false;
    for (const digit of [nodes.p_before_l, nodes.p_before_r, nodes.p_after_l, nodes.p_after_r])
      showDigit(digit, undefined);
    // Single digits stand next to the arrow between the two levels.
    const [tens, units] = digits(level_before);
    // Level 9 has no tens, so the left picture is hidden and the 9 stands on the right.
    showDigit(nodes.before_l, tens);
    showDigit(nodes.before_r, units);
    const [afterTens, afterUnits] = digits(level_after);
    // On this side the left picture is the one next to the arrow, so a single digit moves there: 4
    // gives 4 and a hidden picture, 10 gives 1 and 0.
    showDigit(nodes.after_l, afterTens ?? afterUnits);
    showDigit(nodes.after_r, afterTens === undefined ? undefined : afterUnits);
  }
}

/**
 * Splits a level for two pictures: 7 gives undefined and 7, 12 gives 1 and 2. It fits levels up to
 * 99; from 100 on the first part has more than one digit, as 120 gives 12 and 0.
 */
function digits(level: number): [tens: number | undefined, units: number] {
  return [level > 9 ? Math.floor(level / 10) : undefined, level % 10];
}

/**
 * Hides the picture for undefined. The comparison must not become a test for truth, or the 0 of
 * level 10 would vanish.
 */
function showDigit(loader: UILoader, value: number | undefined): void {
  loader.visible = value !== undefined;
  if (value !== undefined) UH.SpriteName(loader, 'CommonFont', `pet_lv_${value}`);
}

/** A number in one picture, with its caption. */
function showWhole(left: UILoader, right: UILoader, word: UIText, value = 0, caption?: string): void {
  // The whole value goes into the picture's name, so 12 asks for pet_lv_12 and the right picture
  // is not needed. A number that is left out counts as 0.
  showDigit(left, value);
  showDigit(right, undefined);
  word.visible = true;
  UH.SetText(word, caption);
}
