import type { LastWords } from './lastWords.types';

/** No error ends a page. */
export const lastWords: LastWords = { keep: () => {}, read: async () => '', forget: () => {} };
