import type { ComponentType } from 'react';
import type { ImageSource } from '@/src/images/ImageSource';
import type { HomeTabName } from './isHomeTab';

export interface HomeTab {
  name: HomeTabName;
  // biome-ignore lint/suspicious/noExplicitAny: the navigator gives each screen its own parameters.
  Screen: ComponentType<any> & { preload?: () => Promise<void> };
  /** The screen's parameters, unless a link sets others. */
  params?: object;
  tabBarLabel: string;
  /** Whether the label is visible below the icon. True by default. */
  showLabel?: boolean;
  headerLabel: string;
  defaultIcon: ImageSource;
  activeIcon: ImageSource;
  /** Whether the header shows the balance. The free edition has none. */
  showWallet?: boolean;
  /** Whether the free edition's header may show the button to claim rewards. True by default. */
  showWithdraw?: boolean;
  showOnlinePlayerCount?: boolean;
}
