import type { NameWindow } from './nameWindow.types';

/** Phones read a window's texts from its top by themselves. */
export const nameWindow: NameWindow = () => undefined;
