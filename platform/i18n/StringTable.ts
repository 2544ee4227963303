/** Texts by section and key. All languages use the keys of the English table, and may lack any of them. */
export type StringTable = Record<string, Record<string, string> | undefined>;
