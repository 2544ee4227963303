import type { Lottie } from '@/device/LottieView';

/** A Lottie document, or how to load it: documents are loaded when they are first played. */
export type AnimationSource = object | (() => Promise<{ default: object }>);

export interface PlayableAnimation {
  document: object;
  Player: typeof Lottie;
}

const atHand = new WeakMap<AnimationSource, PlayableAnimation>();

export const animationAtHand = (source: AnimationSource) => atHand.get(source);

/** Loads the document and the player, which is large. A screen whose animations must start at once calls this early. */
export async function loadAnimation(source: AnimationSource): Promise<PlayableAnimation> {
  const known = atHand.get(source);
  if (known) return known;
  const [{ Lottie }, { default: document }] = await Promise.all([
    import('@/device/LottieView'),
    typeof source === 'function' ? (source as () => Promise<{ default: object }>)() : { default: source },
  ]);
  const playable = { document, Player: Lottie };
  atHand.set(source, playable);
  return playable;
}
