import type { HiddenEntry } from './hiddenEntry.types';

// Browsers offer to save what stands in a password field, so it is an ordinary one that draws dots.
export const hiddenEntry: HiddenEntry = { autoComplete: 'off', style: { WebkitTextSecurity: 'disc' } as object };
