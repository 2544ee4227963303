import { lottieUrl } from '@/src/animations/lottieUrl';

/** A picture in the animation's JSON document, whose format fixes the names `id` and `p`. */
interface Asset {
  id: string;
  /** The picture of a face. Missing for the strip that the faces move on. */
  p?: string;
}

/** Returns a function that loads the animation, but starts at another face. */
const startingAtFace = (firstFace: number) => async () => {
  const { default: animation } = await lottieUrl.avatarRoll();
  const assets = animation.assets as Asset[];
  const faces = assets.filter(({ p }) => p);
  const reordered = assets.map((asset) => {
    const position = faces.indexOf(asset);
    return position < 0 ? asset : { ...asset, p: faces[(position + firstFace) % faces.length]?.p };
  });
  return { default: { ...animation, assets: reordered } };
};

/** The animations on the free seats, one for each opponent. Each starts at another face. */
export const ROLLING_FACES = [lottieUrl.avatarRoll, startingAtFace(1), startingAtFace(2)] as const;
