import { lottieUrl } from '@/src/animations/lottieUrl';

interface Asset {
  id: string;
  /** The picture of a face; the strip on which they pass has none. */
  p?: string;
}

/** The same faces in another order: seats that roll in step look like machines. */
const rollFrom = (first: number) => async () => {
  const { default: document } = await lottieUrl.avatarRoll();
  const assets = document.assets as Asset[];
  const faces = assets.filter(({ p }) => p);
  const turned = assets.map((asset) => {
    const at = faces.indexOf(asset);
    return at < 0 ? asset : { ...asset, p: faces[(at + first) % faces.length]?.p };
  });
  return { default: { ...document, assets: turned } };
};

/** For each opponent's seat, and how quickly it rolls. */
export const ROLLING_FACES = [
  { source: lottieUrl.avatarRoll, speed: 1 },
  { source: rollFrom(1), speed: 0.88 },
  { source: rollFrom(2), speed: 1.1 },
] as const;
