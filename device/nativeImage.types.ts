/**
 * Returns the address of an image that is part of the native app, not of the JavaScript bundle. The name is the one by
 * which phones find it, such as "close" or "asset:/custom/glow.webp".
 */
export type NativeImageAddress = (name: string) => string;
