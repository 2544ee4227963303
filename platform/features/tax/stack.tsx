import { TdsRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const TdsBreakdown = lazyScreen(async () => (await import('./TdsBreakdown')).TdsBreakdown);

export const getTdsStack = ({ Screen }: StackNavigator) => (
  <Screen name={TdsRoute.TDS_BREAKDOWN.mobileRoute} component={TdsBreakdown} />
);
