import { ResponsibleGamingRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const ResponsibleGaming = lazyScreen(async () => (await import('./screens/ResponsibleGaming')).ResponsibleGaming);

export const getResponsibleGamingStack = ({ Screen }: StackNavigator) => (
  <Screen name={ResponsibleGamingRoutes.RESPONSIBLE_GAMING.mobileRoute} component={ResponsibleGaming} />
);
