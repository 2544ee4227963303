import type { ComponentType } from 'react';
import type { ImageSource } from '@/src/images/ImageSource';
import type { HomeTabName } from './isHomeTab';

/** One of the tabs at the bottom of Home: its screen, its button, and what the header above it shows. */
export interface HomeTab {
  name: HomeTabName;
  // biome-ignore lint/suspicious/noExplicitAny: the navigator gives each screen its own parameters.
  Screen: ComponentType<any> & { preload?: () => Promise<void> };
  /** The screen's parameters, unless a link sets others. */
  params?: object;
  tabBarLabel: string;
  /** Whether the label is visible below the icon. True by default. */
  showLabel?: boolean;
  /** The title in the header. */
  headerLabel: string;
  defaultIcon: ImageSource;
  activeIcon: ImageSource;
  /** Whether the header shows the balance. The free edition has none. */
  showWallet?: boolean;
  /** Whether the free edition's header may show the button to claim rewards. True by default. */
  showWithdraw?: boolean;
  showOnlinePlayerCount?: boolean;
}
