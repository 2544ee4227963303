import { ReferralRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const ReferralContainer = lazyScreen(async () => (await import('./screens/ReferralContainer')).ReferralContainer);

export const getReferralStack = ({ Screen }: StackNavigator) => (
  // Swiping switches between the tabs.
  <Screen
    name={ReferralRoutes.INVITATION.mobileRoute}
    component={ReferralContainer}
    options={{ gestureEnabled: false }}
  />
);
