import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Suspense, useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import {
  AppUpdateManager,
  actionCreator,
  checkForMandatoryUpdate,
  exitAlert,
  getAppUpdateStack,
  getInitiatePayload,
  getLoginStack,
  getNavigation,
  juspayEventListener,
  ModalPopup,
  NotifService,
  PaymentProvider,
  type SESSION_STATUS,
  stateChangeHandler,
} from '@/platform';
import { allRoutes } from './allRoutes';
import { createCTNotificationChannels } from './createCTNotificationChannels';
import { DeeplinkHandler, followLinks } from './deepLinks/DeeplinkHandler';
import { IS_FREE_APP } from './environment';
import { navigationRef } from './navigation';
import { store, useShallowSelector } from './store';

const Stack = createNativeStackNavigator();

// Registered first, so asked last: when nothing else wanted the press.
onBackKey(() => {
  const navigation = getNavigation();
  if (navigation?.canGoBack()) navigation.goBack();
  else exitAlert();
  return true;
});

export function AppContainer() {
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  const [sessionStatus, setSessionStatus] = useState<SESSION_STATUS>();
  useEffect(() => {
    store.dispatch(actionCreator.authActions.startSession(setSessionStatus));
    store.dispatch(actionCreator.splashActions.getAppUpdateData());
  }, []);
  useEffect(() => {
    if (!isUserLoggedIn) return;
    createCTNotificationChannels();
    if (!IS_FREE_APP) void PaymentProvider.initiate(getInitiatePayload(store.getState().authStore.userId));
    DeeplinkHandler.handleIfPendingLink();
  }, [isUserLoggedIn]);
  useEffect(() => {
    NotifService.start();
    return IS_FREE_APP ? undefined : juspayEventListener();
  }, []);
  const isUpdateDue = useShallowSelector(
    (state) => state.splashStore.fetchAppUpdateConfigState === 1 && checkForMandatoryUpdate(),
  );
  if (!sessionStatus) return null;
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ enabled: false }}
      onReady={followLinks}
      onStateChange={stateChangeHandler}
    >
      <ModalPopup />
      <AppUpdateManager />
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      >
        {!isUserLoggedIn ? getLoginStack(Stack) : isUpdateDue ? getAppUpdateStack(Stack) : allRoutes(Stack)}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
