/**
 * Returns the address of an image that is part of the native app, not of the JavaScript bundle. The name is the one by
 * which phones find it: "close" for a resource, "asset:/custom/glow.webp" for a file.
 */
export type NativeImageAddress = (name: string) => string;
