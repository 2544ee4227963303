import { lazy } from 'react';
import { AppUpdateRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';

const AppUpdate = lazy(() => import('./screens/AppUpdate').then((module) => ({ default: module.AppUpdate })));

/** The screen of an update that cannot wait, under its two names: our own download, and the phone's store. */
export const getAppUpdateStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={AppUpdateRoutes.APP_UPDATE.mobileRoute} component={AppUpdate} />
    <Screen
      name={AppUpdateRoutes.IMMEDIATE_INAPP_UPDATE.mobileRoute}
      component={AppUpdate}
      options={{ gestureEnabled: false }}
    />
  </>
);
