/** A picture of one pixel. */
const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);
/**
 * Returns a file to upload as the picture of an ID card. The local server cannot read pictures: words in the file's name,
 * such as "blur", decide what it finds.
 */
export const idCardPicture = (name: string) => ({ name, mimeType: 'image/png', buffer: PNG });

/** Returns a picture as large as a good camera's, above the upload limit. */
export const oversizedIdCardPicture = (name: string) => ({
  ...idCardPicture(name),
  buffer: Buffer.concat([PNG, Buffer.alloc(10 * 1024 * 1024)]),
});
