/** The largest photo or paper that players can send. */
export const MOST_FILE_MIB = 10;
