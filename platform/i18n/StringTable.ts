/** Sections of texts by key. Every language has the English names, and any of them may be missing. */
export type StringTable = Record<string, Record<string, string> | undefined>;
