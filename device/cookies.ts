import { type TurboModule, TurboModuleRegistry } from 'react-native';
import type { DropCookies } from './cookies.types';

interface Networking extends TurboModule {
  clearCookies(done: (areCleared: boolean) => void): void;
}

export const dropCookies: DropCookies = () =>
  new Promise((resolve) => {
    const networking = TurboModuleRegistry.get<Networking>('Networking');
    if (networking) networking.clearCookies(() => resolve());
    else resolve();
  });
