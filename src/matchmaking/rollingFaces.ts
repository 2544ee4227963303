import { lottieUrl } from '@/src/animations/lottieUrl';

interface Asset {
  id: string;
  /** The picture of a face. Missing for the strip that the faces move on. */
  p?: string;
}

/** Loads the animation with the faces in another order, since seats that roll in step look mechanical. */
const rollFrom = (first: number) => async () => {
  const { default: document } = await lottieUrl.avatarRoll();
  const assets = document.assets as Asset[];
  const faces = assets.filter(({ p }) => p);
  const reordered = assets.map((asset) => {
    const at = faces.indexOf(asset);
    return at < 0 ? asset : { ...asset, p: faces[(at + first) % faces.length]?.p };
  });
  return { default: { ...document, assets: reordered } };
};

/** One animation for each opponent's seat. No two show the same face at the same time. */
export const ROLLING_FACES = [lottieUrl.avatarRoll, rollFrom(1), rollFrom(2)] as const;
