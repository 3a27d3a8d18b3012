/** The Chinese digit words by digit. */
export const TextHelperWord: readonly string[] = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九'];

/** The unit words by position, from the tens on. */
export const TextHelperUnits: readonly string[] = ['', '十', '百', '千', '万'];

/** The words for the parts of a duration. */
export { DateTexts as DateString } from '../texts/shared';
