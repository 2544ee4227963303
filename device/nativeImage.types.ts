/** Where the picture lies that the host app holds under this name. */
export type NativeImageAddress = (name: string) => string;
