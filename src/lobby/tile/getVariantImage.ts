import { cashGameVariant } from '@/src/images/lobbyImageSets';

/** By the `gameID` of a battle: 303 lasts 2 minutes, 300 and 302 last 4, 228 lasts 8 and 229 lasts 10. */
const IMAGES: Readonly<Record<number, number | undefined>> = {
  300: cashGameVariant.FAST,
  302: cashGameVariant.FAST,
  303: cashGameVariant.EXPRESS,
  228: cashGameVariant.CLASSIC_8,
  229: cashGameVariant.CLASSIC_10,
};

/** Returns the icon for the variant of the game that a battle uses. Variants differ in how long a match lasts. */
export const getVariantImage = (gameID: number) => IMAGES[gameID] ?? cashGameVariant.CLASSIC_8;
