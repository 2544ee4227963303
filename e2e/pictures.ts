const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);
/** The server reads on a card what its file is called. */
export const cardNamed = (name: string) => ({ name, mimeType: 'image/png', buffer: PNG });

/** As a good camera takes it: more than may be sent. */
export const heavyCardNamed = (name: string) => ({
  ...cardNamed(name),
  buffer: Buffer.concat([PNG, Buffer.alloc(10 * 1024 * 1024)]),
});
