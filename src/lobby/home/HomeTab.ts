import type { ComponentType } from 'react';
import type { ImageSource } from '@/src/images/ImageSource';
import type { HomeTabName } from './isHomeTab';

export interface HomeTab {
  name: HomeTabName;
  // biome-ignore lint/suspicious/noExplicitAny: the navigator gives each screen its own parameters.
  Screen: ComponentType<any> & { preload?: () => Promise<void> };
  /** The initial parameters; links set others. */
  params?: object;
  tabBarLabel: string;
  /** Shows the label below the icon. */
  showLabel?: boolean;
  headerLabel: string;
  defaultIcon: ImageSource;
  activeIcon: ImageSource;
  /** Shows the balance at the right of the header. */
  showWallet?: boolean;
  /** Allows the free edition's claim chip in the header. */
  showWithdraw?: boolean;
  showOnlinePlayerCount?: boolean;
}
