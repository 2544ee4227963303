import { CallSupportRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const CallSupport = lazyScreen(async () => (await import('./CallSupport')).CallSupport);

export const getVIPCallSupportStack = ({ Screen }: StackNavigator) => (
  <Screen name={CallSupportRoute.CALL_SUPPORT.mobileRoute} component={CallSupport} />
);
