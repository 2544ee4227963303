import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const AppUpdate = lazyScreen(async () => (await import('./screens/AppUpdate')).AppUpdate);
const NeededUpdate = lazyScreen(async () => (await import('./screens/AppUpdate')).NeededUpdate);

/** The screen of an update that cannot wait, under its two names: our own download, and the phone's store. */
export const getAppUpdateStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={AppUpdateRoutes.APP_UPDATE.mobileRoute} component={AppUpdate} />
    <Screen
      name={AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute}
      component={NeededUpdate}
      options={{ gestureEnabled: false }}
    />
  </>
);
