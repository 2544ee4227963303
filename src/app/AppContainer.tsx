/*
 * Holds the root component and the app's default back action. Loading the module registers the
 * back handler, before the component can mount. Once mounted, the component starts the services,
 * and `useFirstScreen` decides whether screens, an error or neither appear inside the navigation
 * container.
 */
import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import { COLORS, ErrorView, exitAlert, getNavigation, PlatformComponent } from '@/platform';
import { navigationRef } from '@/src/core/navigation';
import { useShallowSelector } from '@/src/core/store';
import { listenForLinks, stopListeningForLinks } from './deepLinks/DeeplinkHandler';
import { onNavigationChange } from './onNavigationChange';
import { onUnhandledAction } from './openHomeTab';
import { Screens } from './Screens';
import { startForUser } from './startForUser';
import { startServices } from './startServices';
import { startupTiming } from './startupTiming';
import { useFirstScreen } from './useFirstScreen';

// The default action of the back button. The oldest handler is called last, and only if no other has handled the press.
onBackKey(() => {
  const navigation = getNavigation();
  if (navigation?.canGoBack()) navigation.goBack();
  else exitAlert();
  // Reports the press as handled, also when only the exit alert was shown.
  return true;
});

/**
 * `colors` is spread as well, because replacing it whole would drop the other dark colours.
 */
const THEME = { ...DarkTheme, colors: { ...DarkTheme.colors, background: COLORS.BG } };

/**
 * `onStateChange` reports only later changes, so the first screen is passed on here.
 */
function onReady() {
  onNavigationChange();
  listenForLinks();
}

/** Starts the app's services, and shows the screens when the first one is ready, or an error if it cannot open. */
export function AppContainer() {
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  const [isNotificationAsked, setIsNotificationAsked] = useState(false);
  const [hasMandatoryUpdate, setHasMandatoryUpdate] = useState(false);
  const firstScreen = useFirstScreen(isNotificationAsked);
  useEffect(() => startServices(), []);
  // When the app is closed:
  useEffect(() => startupTiming.reportFailure, []);
  // Returns the function without calling it, so React runs it at unmount. It is the counterpart of
  // `listenForLinks` in `onReady`.
  useEffect(() => stopListeningForLinks, []);
  // Runs at mount for a user who is already logged in, and again after each new login. A logout
  // starts nothing.
  useEffect(() => {
    if (isUserLoggedIn) startForUser();
  }, [isUserLoggedIn]);

  const onNotificationAsked = () => {
    startupTiming.mark('notification_permission_responded');
    setIsNotificationAsked(true);
  };
  // `PlatformComponent` stands outside the conditions because its callback feeds `useFirstScreen`,
  // so it must be mounted before a first screen is open.
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={THEME}
      documentTitle={{ enabled: false }}
      onReady={onReady}
      onStateChange={onNavigationChange}
      onUnhandledAction={onUnhandledAction}
    >
      <PlatformComponent
        notificationPermissionAsked={onNotificationAsked}
        onHasMandatoryUpdate={() => setHasMandatoryUpdate(true)}
      />
      {firstScreen.state === 'open' && <Screens hasMandatoryUpdate={hasMandatoryUpdate} />}
      {firstScreen.state === 'error' && <ErrorView isBusy={firstScreen.isBusy} onRetry={firstScreen.retry} />}
    </NavigationContainer>
  );
}
