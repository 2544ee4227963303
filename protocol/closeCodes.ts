/**
 * The system's own close codes are refused by browsers and by Node's server library,
 * so on the wire they travel 3000 higher.
 */
const SHIFT = 3000;
const isOwn = (code: number) => code >= 1020 && code <= 1090;

export const toWire = (code: number) => (isOwn(code) ? code + SHIFT : code);
export const fromWire = (code: number) => (isOwn(code - SHIFT) ? code - SHIFT : code);
