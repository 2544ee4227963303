import { prepareLottie } from '@/device/LottieView';

type LoadDocument = () => Promise<{ default: object }>;

/** A Lottie document, or how to load it: the game's own are loaded when they are first played. */
export type AnimationSource = object | LoadDocument;

const loaded = new Map<LoadDocument, object>();

/** The document, if it is here already. */
export const animationAtHand = (source: AnimationSource): object | undefined =>
  typeof source === 'function' ? loaded.get(source as LoadDocument) : source;

/** A screen whose animations must start at once calls this early. */
export async function loadAnimation(source: AnimationSource): Promise<object> {
  const atHand = animationAtHand(source);
  if (atHand) return atHand;
  const load = source as LoadDocument;
  const [{ default: document }] = await Promise.all([load(), prepareLottie()]);
  loaded.set(load, document);
  return document;
}
