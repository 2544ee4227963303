/**
 * Returns the address of an image that is part of the native app, not of the JavaScript bundle. The name is that of
 * `getNativeAssetSource`.
 */
export type NativeImageAddress = (name: string) => string;
