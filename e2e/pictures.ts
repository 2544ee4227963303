const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);
/** Returns a picture of an ID card. What the local server reads on it depends on the file's name. */
export const idCardPicture = (name: string) => ({ name, mimeType: 'image/png', buffer: PNG });

/** Returns a photo as a good camera takes it: larger than the upload limit. */
export const oversizedIdCardPicture = (name: string) => ({
  ...idCardPicture(name),
  buffer: Buffer.concat([PNG, Buffer.alloc(10 * 1024 * 1024)]),
});
