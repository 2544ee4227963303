/** Returns the address of a picture that the host app stores under this name. */
export type NativeImageAddress = (name: string) => string;
