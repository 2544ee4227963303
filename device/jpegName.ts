/** Returns the name for a photo after its conversion to JPEG: "card.png" becomes "card.jpg". */
export const jpegName = (name: string) => `${name.replace(/\.\w+$/, '') || 'photo'}.jpg`;
