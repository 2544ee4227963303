// When app or server closes a socket, a code says why: a standard one, or one of our own (`CLOSE_TYPE`, 1020 to 1090).
// WebSocket libraries only accept 3000 and above for such codes, so ours are sent with 3000 added.

const OFFSET = 3000;
const isOwnCode = (code: number) => code >= 1020 && code <= 1090;

export const encodeCloseCode = (code: number) => (isOwnCode(code) ? code + OFFSET : code);
export const decodeCloseCode = (code: number) => (isOwnCode(code - OFFSET) ? code - OFFSET : code);
