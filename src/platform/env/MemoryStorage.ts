import type { TextStorage } from './Environment';

/** Texts that last as long as the program. */
export class MemoryStorage implements TextStorage {
  private readonly texts = new Map<string, string>();

  get(key: string): string | null {
    return this.texts.get(key) ?? null;
  }

  set(key: string, text: string): void {
    this.texts.set(key, text);
  }

  remove(key: string): void {
    this.texts.delete(key);
  }
}
