import { GuideRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const Guide = lazyScreen(async () => (await import('./Guide')).Guide);

export const getGuideStack = ({ Screen }: StackNavigator) => (
  <Screen name={GuideRoute.GUIDE.mobileRoute} component={Guide} />
);
