/** The texts of one language, by section and key. Languages other than English may lack any of them. */
export type StringTable = Record<string, Record<string, string> | undefined>;
