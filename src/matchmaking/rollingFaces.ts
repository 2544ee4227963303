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

/** For each opponent's seat: no two show the same face at a time. */
export const ROLLING_FACES = [lottieUrl.avatarRoll, rollFrom(1), rollFrom(2)] as const;
