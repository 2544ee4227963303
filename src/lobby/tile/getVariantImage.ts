import { cashGameVariant } from '@/src/images/lobbyTables';

const IMAGES: Readonly<Record<number, number | undefined>> = {
  300: cashGameVariant.FAST,
  302: cashGameVariant.FAST,
  303: cashGameVariant.EXPRESS,
  228: cashGameVariant.CLASSIC_8,
  229: cashGameVariant.CLASSIC_10,
};

/** How long and by which rules a battle is played. */
export const getVariantImage = (gameID: number) => IMAGES[gameID] ?? cashGameVariant.CLASSIC_8;
