import type { Row } from './cells';

/** Error codes to texts. */
export type ErrorInfoTable = Record<string, string>;

export interface SensitivewordsTable {
  Config_SensitiveWords_list: string[];
}

export interface LanguageTable {
  textdesc: Row[];
}

export interface TextsTables {
  ErrorInfo: ErrorInfoTable;
  CfgSensitivewordsData: SensitivewordsTable;
  CfgLanguageData: LanguageTable;
}
