/** The maximum size of a photo or document that players can upload. */
export const MAX_FILE_MIB = 10;
