import type { ComponentType } from 'react';

interface RootPart {
  /** React's `key`. */
  name: string;
  /** "returning": while signed in, but for new users (`isNewToBrand`) only from the app's next start. */
  when: 'always' | 'signedIn' | 'returning';
  Part: ComponentType;
}

export const rootParts: RootPart[] = [];

/** Registers a feature's component that stays mounted whatever screen is shown, such as the counter of playing time. */
export const registerRootPart = (part: RootPart) => void rootParts.push(part);
