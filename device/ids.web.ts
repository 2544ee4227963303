/** The library would bring all its ciphers into the app's first load. */
export const newId = (): string => crypto.randomUUID();
