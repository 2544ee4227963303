/** Forgets what servers have left on this phone, sessions above all. */
export type DropCookies = () => Promise<void>;
