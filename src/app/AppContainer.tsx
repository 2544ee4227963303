import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Suspense, useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import { actionCreator, exitAlert, getLoginStack, getNavigation, ModalPopup, type SESSION_STATUS } from '@/platform';
import { allRoutes } from './allRoutes';
import { DeeplinkHandler, followLinks } from './deepLinks/DeeplinkHandler';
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
  }, []);
  useEffect(() => {
    if (isUserLoggedIn) DeeplinkHandler.handleIfPendingLink();
  }, [isUserLoggedIn]);
  if (!sessionStatus) return null;
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }} onReady={followLinks}>
      <ModalPopup />
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      >
        {isUserLoggedIn ? allRoutes(Stack) : getLoginStack(Stack)}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
