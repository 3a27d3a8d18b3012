import { TextHelperUnits, TextHelperWord } from '../names/numberWords';
import { DataHelper as capitals, TextHelper as words } from '../texts/shared';

const ZERO = TextHelperWord[0]!;
const LARGEST = 99999;

/** A number as it is said; the empty text when it has more than five digits. */
export function NumToWrord(value: number): string {
  const size = Math.floor(Math.abs(value));
  if (Math.abs(value) > LARGEST) return '';
  const digits = String(size);
  const spoken = Array.from(digits, (digit, index) => {
    const position = digits.length - 1 - index;
    if (index === 0 && position === 1 && digit === '1') return TextHelperUnits[1]!;
    return TextHelperWord[Number(digit)]! + (digit === '0' ? '' : TextHelperUnits[position]!);
  })
    .join('')
    .replace(new RegExp(`${ZERO}{2,}`, 'g'), ZERO);
  const trimmed = spoken.length > 1 && spoken.endsWith(ZERO) ? spoken.slice(0, -1) : spoken;
  return (value < 0 ? words.Negative : '') + trimmed;
}

/** A count from 0 to 999 in capital numbers; a missing one is the word for one. */
export function GetDaXie(value?: number | null, traditional = false): string {
  if (value === undefined || value === null) return capitals.DaXie[1]!;
  const table = traditional ? capitals.FanTi : capitals.DaXie;
  const word = (index: number) => table[index]!;
  const [ten, hundred] = [word(10), word(11)];
  const ones = value % 10;
  const tens = Math.floor(value / 10) % 10;
  const hundreds = Math.floor(value / 100) % 10;
  const last = ones === 0 ? '' : word(ones);
  if (value < 10) return word(value);
  if (value < 100) return (tens === 1 ? '' : word(tens)) + ten + last;
  if (tens === 0) return word(hundreds) + hundred + (ones === 0 ? '' : word(0) + last);
  return word(hundreds) + hundred + word(tens) + ten + last;
}
