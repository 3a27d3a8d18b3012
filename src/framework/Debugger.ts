export class Debugger {
  /** On in debug packages. */
  static isDebug = false;

  /** An error line, headed by the class of the object that it is about. */
  static LogError(message: string, object?: object): void {
    if (object === undefined) console.error(message);
    else console.error(`[${object.constructor.name}]ERROR:${message}`, object);
  }

  static ObjectToString(object: object): string {
    const lines = Object.entries(object).map(([name, value]) => `\t[${name}] = ${value}\n`);
    return `{\n${lines.join('')}}`;
  }
}

export function LogDebug(...values: unknown[]): void {
  if (Debugger.isDebug) console.log(...values);
}
