import type { ComponentType } from 'react';

interface RootPart {
  name: string;
  /** While the user is signed in; "returning" leaves out those who have signed up in this run. */
  when: 'always' | 'signedIn' | 'returning';
  Part: ComponentType;
}

export const rootParts: RootPart[] = [];

/** Features bring what has to be there whatever screen is open. */
export const registerRootPart = (part: RootPart) => void rootParts.push(part);
