/** "card.png" becomes "card.jpg". */
export const jpegName = (name: string) => `${name.replace(/\.\w+$/, '') || 'photo'}.jpg`;
