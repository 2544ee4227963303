import { cashGameVariant } from '@/src/images/lobbyImageSets';

const IMAGES: Readonly<Record<number, number | undefined>> = {
  300: cashGameVariant.FAST,
  302: cashGameVariant.FAST,
  303: cashGameVariant.EXPRESS,
  228: cashGameVariant.CLASSIC_8,
  229: cashGameVariant.CLASSIC_10,
};

/** Returns the icon for the length and the rules of a battle. */
export const getVariantImage = (gameID: number) => IMAGES[gameID] ?? cashGameVariant.CLASSIC_8;
