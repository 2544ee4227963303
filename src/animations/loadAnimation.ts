import { prepareLottie } from '@/device/Lottie';

type LoadDocument = () => Promise<{ default: object }>;

/** A Lottie document, or a function that loads one, as in `lottieUrl`. */
export type AnimationSource = object | LoadDocument;

const loaded = new Map<LoadDocument, object>();

/** Returns the document if it is already loaded, otherwise undefined. */
export const loadedAnimation = (source: AnimationSource): object | undefined =>
  typeof source === 'function' ? loaded.get(source as LoadDocument) : source;

/** Loads the document and the code that plays it. Call this early for animations that must start without a delay. */
export async function loadAnimation(source: AnimationSource): Promise<object> {
  const cached = loadedAnimation(source);
  if (cached) return cached;
  const load = source as LoadDocument;
  const [{ default: document }] = await Promise.all([load(), prepareLottie()]);
  loaded.set(load, document);
  return document;
}
