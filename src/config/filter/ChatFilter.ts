import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { config_filter_list } from './config_filter_list';

/** The place of a found word: its first and its last character in the text as it was given. */
export interface WordMatch {
  start: number;
  end: number;
}

/** Looks for the built-in words, also when they are spaced out. */
export class ChatFilter extends BaseCtrl {
  IsIllegal(text: string): boolean {
    return this.GetMatchList(text).length > 0;
  }

  /** All finds, word by word; those of different words may overlap. */
  GetMatchList(text: string, words: readonly string[] = config_filter_list): WordMatch[] {
    const kept = text.split('').flatMap((character, index) => (/[\s&]/.test(character) ? [] : [index]));
    const stripped = kept.map((index) => text.charAt(index)).join('');
    const matches: WordMatch[] = [];
    for (const word of words) {
      if (word === '') continue;
      for (let at = stripped.indexOf(word); at >= 0; at = stripped.indexOf(word, at + word.length)) {
        matches.push({ start: kept[at]!, end: kept[at + word.length - 1]! });
      }
    }
    return matches;
  }

  /** The text with every found character replaced by "*". */
  ChatFilter(text: string): string {
    const characters = text.split('');
    for (const { start, end } of this.GetMatchList(text)) characters.fill('*', start, end + 1);
    return characters.join('');
  }
}
