import type Long from 'long';
import { Base64 } from '#framework/helpers/Base64';
import { Format } from '#framework/helpers/Format';
import { PreciseDecimal } from '#framework/helpers/MathHelper';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import { Common } from '../texts/shared';
import { GetDaXie } from './numberWords';

const TEN_THOUSAND = 10_000;
const HUNDRED_MILLION = 100_000_000;

/** Ids below the first server's belong to robots. */
const LAST_ROBOT_ID = 0xffff;

/** An amount in units of 万 and 亿; with `keepSmall` only 亿 shortens. */
function ConverMoney(amount: number, keepSmall?: boolean | null): string {
  if (amount >= HUNDRED_MILLION) return PreciseDecimal(amount / HUNDRED_MILLION, 2) + Common.Yi;
  const isShort = amount >= TEN_THOUSAND && (keepSmall === undefined || keepSmall === null);
  return isShort ? PreciseDecimal(amount / TEN_THOUSAND, 2) + Common.Wan : String(amount);
}

export const DataHelper = {
  ConverMoney,
  GetDaXie,

  IsRobot: (roleId: number): boolean => roleId <= LAST_ROBOT_ID,

  /** The server that a role comes from. */
  Uid2ServerId: (roleId?: number | null): number => (roleId ?? 0) >> 16,

  /** Message bytes as text; a text stays as it is. */
  BytesToString: (value?: Uint8Array | string | null): string =>
    typeof value === 'string' ? value : utf8Text(value ?? new Uint8Array()),

  StringToByte: utf8Bytes,

  /** The UTF-8 bytes as a text of one character per byte. */
  StringToUTF8: (text?: string | null): string => Base64.utf8_encode(text ?? ''),

  /** The bits of a flag word, the lowest first; those beyond the highest set bit are absent. */
  ToBinary: (word: number | Long): number[] => Array.from(word.toString(2), Number).reverse(),

  SplitList: (value: string | number, separator: string): string[] => String(value).split(separator),

  Nums: (object: object): number => Object.keys(object).length,

  /** "1转2星". */
  GetTurnName: (turn: { grade: number; star: number }): string =>
    Format(Common.Reincarnation, turn.grade, turn.star),
};
