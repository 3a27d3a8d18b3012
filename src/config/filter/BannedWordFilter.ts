import { hooks } from '#framework/hooks';
import { Cfg } from '../tables/index';
import { Common } from '../texts/shared';
import { WordNode } from './WordNode';

export interface FilterResult {
  /** Whether a banned word was found. */
  has: boolean;
  /** The text with the found words masked. */
  filteredWord: string;
}

/** Looks for the words of the banned-word table. Until that is loaded nothing is banned. */
export class BannedWordFilter {
  private static readonly instance = new BannedWordFilter();
  private treeRoot: WordNode | undefined;

  static get ins(): BannedWordFilter {
    BannedWordFilter.instance.initTreeConfs();
    return BannedWordFilter.instance;
  }

  /** Forgets the words; the next use takes them from the table again. */
  clear(): void {
    this.treeRoot = undefined;
  }

  /**
   * One pass without going back: a word that begins within the failed beginning of another is not found.
   * A find masks the first place where the word still stands in the result.
   */
  filterWord(text: string, mask = '*'): FilterResult {
    const result = { has: false, filteredWord: text };
    const root = this.treeRoot;
    if (root === undefined) return result;
    let node = root;
    let path = '';
    for (const character of text.split('')) {
      let next = node.getChild(character);
      if (next === undefined) {
        path = '';
        next = root.getChild(character);
      }
      if (next !== undefined) path += character;
      if (next?.isEnd) {
        result.has = true;
        result.filteredWord = result.filteredWord.replace(path, () => mask.repeat(path.length));
      }
      node = next ?? root;
    }
    return result;
  }

  /** Tests the text and tells the player when it holds a banned word. */
  wordHint(text: string, tip?: string): FilterResult {
    const result = this.filterWord(text);
    if (result.has) hooks.showText(tip || Common.bannedWordTip);
    return result;
  }

  private initTreeConfs(): void {
    const words = Cfg.CfgSensitivewordsData?.Config_SensitiveWords_list ?? [];
    if (this.treeRoot !== undefined || words.length === 0) return;
    this.treeRoot = new WordNode(words);
  }
}
