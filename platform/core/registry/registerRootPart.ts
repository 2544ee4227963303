import type { ComponentType } from 'react';

interface RootPart {
  name: string;
  /** "returning": while signed in, but not for users who have signed up since the app's launch. */
  when: 'always' | 'signedIn' | 'returning';
  Part: ComponentType;
}

export const rootParts: RootPart[] = [];

/** Lets a feature register a component that is mounted regardless of the current screen. */
export const registerRootPart = (part: RootPart) => void rootParts.push(part);
