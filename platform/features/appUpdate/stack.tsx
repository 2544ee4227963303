import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MandatoryUpdate = lazyScreen(async () => (await import('./screens/MandatoryUpdate')).MandatoryUpdate);
const ImmediateInAppUpdate = lazyScreen(
  async () => (await import('./screens/ImmediateInAppUpdate')).ImmediateInAppUpdate,
);

/** The screens for mandatory updates: by our own download, or by the app store. */
export const getAppUpdateStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={AppUpdateRoutes.APP_UPDATE.mobileRoute} component={MandatoryUpdate} />
    <Screen
      name={AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute}
      component={ImmediateInAppUpdate}
      // On iPhones, a swipe would otherwise lead back into the outdated app.
      options={{ gestureEnabled: false }}
    />
  </>
);
