/** Error codes to texts. */
export type ErrorInfoTable = Record<string, string>;

export interface SensitivewordsTable {
  Config_SensitiveWords_list: string[];
}

export interface LanguageTextdescRow {
  seq: number;
  title: string;
  desc: string;
}

export interface LanguageTable {
  textdesc: LanguageTextdescRow[];
}

/**
 * ErrorInfo maps a code straight to its text, while the other two tables keep their entries in
 * lists one level down.
 */
export interface TextsTables {
  ErrorInfo: ErrorInfoTable;
  CfgSensitivewordsData: SensitivewordsTable;
  CfgLanguageData: LanguageTable;
}
