/** Returns the address of an image in the native app: a resource such as "close", or "asset:/custom/glow.webp". */
export type NativeImageAddress = (name: string) => string;
