import type { ComponentType } from 'react';
import type { ImageSource } from '@/src/images/ImageSource';
import type { HomeTabName } from './isHomeTab';

export interface HomeTab {
  name: HomeTabName;
  // biome-ignore lint/suspicious/noExplicitAny: the navigator gives each screen its own parameters.
  Screen: ComponentType<any> & { preload?: () => Promise<void> };
  /** The first ones; links bring others. */
  params?: object;
  tabBarLabel: string;
  /** Under the icon. */
  showLabel?: boolean;
  headerLabel: string;
  defaultIcon: ImageSource;
  activeIcon: ImageSource;
  /** Money, at the right of the header. */
  showWallet?: boolean;
  /** Lets the free edition's claim chip into the header. */
  showWithdraw?: boolean;
  showOnlinePlayerCount?: boolean;
}
