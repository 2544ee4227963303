/** Browsers and Node's server library reject the system's own close codes, so they are sent with 3000 added. */
const SHIFT = 3000;
const isOwn = (code: number) => code >= 1020 && code <= 1090;

export const toWire = (code: number) => (isOwn(code) ? code + SHIFT : code);
export const fromWire = (code: number) => (isOwn(code - SHIFT) ? code - SHIFT : code);
