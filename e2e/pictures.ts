const ONE_PIXEL_PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);
/** Returns a picture of an ID card. Words in its name, such as "blur", decide what the local server reads on it. */
export const idCardPicture = (name: string) => ({ name, mimeType: 'image/png', buffer: ONE_PIXEL_PNG });

/** Returns a picture as large as a good camera's, above the upload limit. */
export const oversizedIdCardPicture = (name: string) => ({
  ...idCardPicture(name),
  buffer: Buffer.concat([ONE_PIXEL_PNG, Buffer.alloc(10 * 1024 * 1024)]),
});
