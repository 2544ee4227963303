import { type TurboModule, TurboModuleRegistry } from 'react-native';
import type { ClearCookies } from './cookies.types';

/** React Native's own module for HTTP requests, which stores their cookies. */
interface Networking extends TurboModule {
  clearCookies(done: (areCleared: boolean) => void): void;
}

export const clearCookies: ClearCookies = () =>
  new Promise((resolve) => {
    const networking = TurboModuleRegistry.get<Networking>('Networking');
    if (networking) networking.clearCookies(() => resolve());
    else resolve();
  });
