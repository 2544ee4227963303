import type { HiddenEntry } from './hiddenEntry.types';

export const hiddenEntry: HiddenEntry = { secureTextEntry: true, autoComplete: 'off' };
