export const isValidUpi = (text: string): boolean => /^[\w.-]{3,}@[A-Za-z]{3,}$/.test(text);
