import { ReferralRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const ReferralContainer = lazyScreen(async () => (await import('./screens/ReferralContainer')).ReferralContainer);

export const getReferralStack = ({ Screen }: StackNavigator) => (
  // The gesture to go back is off, because a swipe switches between the screen's tabs.
  <Screen
    name={ReferralRoutes.INVITATION.mobileRoute}
    component={ReferralContainer}
    options={{ gestureEnabled: false }}
  />
);
