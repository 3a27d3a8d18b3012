import { environment } from '#platform/env/Environment';
import { ConstValue } from './ConstValue';
import { storedText, storeText } from './storage';

/** What was last read or written; a change made past these functions is not seen. */
const localValues = new Map<string, unknown>();

/** The value stored as JSON under the key, or the empty text. */
function getLocalValue<Value = unknown>(key: string): Value | '' {
  if (localValues.has(key)) return localValues.get(key) as Value;
  const text = storedText(key);
  if (!text) return '';
  try {
    const value = JSON.parse(text) as Value;
    localValues.set(key, value);
    return value;
  } catch {
    // A text that other code stored there stays untouched.
    return '';
  }
}

/** An empty value is ignored: it neither stores nor removes anything. */
function setLocalValue(key: string, value: unknown): void {
  if (!value) return;
  storeText(key, JSON.stringify(value));
  localValues.set(key, value);
}

type GameValues = Record<string, unknown>;

function getLocalGameValue(name: string): unknown {
  const values = getLocalValue<GameValues>(ConstValue.LocalStrogeKey.Game);
  return values === '' ? '' : values[name];
}

/** Only changes a record that is already stored. */
function setLocalGameValue(name: string, value: unknown): void {
  const values = getLocalValue<GameValues>(ConstValue.LocalStrogeKey.Game);
  if (values !== '') setLocalValue(ConstValue.LocalStrogeKey.Game, { ...values, [name]: value });
}

export const UtilHelper = {
  getLocalValue,
  setLocalValue,
  getLocalGameValue,
  setLocalGameValue,
  /** Copies the text in a browser; a native host has a way of its own. */
  copyStr(text: string): void {
    if (environment().kind !== 'native') environment().copyText(text);
  },
};
