/**
 * The texts of one language, by section and key. Only English (`english.ts`) has all of them: a text that another language
 * lacks is shown in English.
 */
export type StringTable = Record<string, Record<string, string> | undefined>;
