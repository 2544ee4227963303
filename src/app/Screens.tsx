import type { EventArg, NavigationState } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AboveKeyboard } from '@/device/AboveKeyboard';
import {
  DoubleTapGuard,
  ErrorBoundary,
  getAppUpdateStack,
  getLoginStack,
  lazyComponent,
  PlatformRoutes,
  type Routes,
  useLanguage,
  useMayInterrupt,
} from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { isInMatch, isTable } from '@/src/core/matchRoutes';
import { useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { allRoutes } from './allRoutes';
import { InternetCheckToast } from './connectivity/InternetCheckToast';
import { useOffersInLanguage } from './useOffersInLanguage';

const Stack = createNativeStackNavigator<Routes>();

const GlobalComponents = lazyComponent(
  async () => (await import('./GlobalComponents')).default,
  () => null,
  { isAtStart: true, isDeferred: true },
);

/** The only stack navigator, with the screens for the current sign-in state, and everything that runs beside them. */
export function Screens({ hasMandatoryUpdate }: { hasMandatoryUpdate: boolean }) {
  const isUserLoggedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  const [screen, setScreen] = useState('');
  const [route, setRoute] = useState('');
  // Rerenders on a language change: screens look up their texts while rendering.
  const language = useLanguage();
  useOffersInLanguage(language);
  const onState = ({ data: { state } }: EventArg<'state', false, { state: NavigationState }>) => {
    const { name = '', key = '' } = state.routes[state.index] ?? {};
    setScreen(name);
    setRoute(key);
    uiEventBus.emit(EM_UI_EVENTS.SCREEN_CHANGE, { screen: name, isGameTable: isTable(name) });
  };
  const isPlaying = isInMatch(screen);
  // An update must not interrupt a match or a payment, nor a match that was running when the app was closed.
  const mayInterrupt = useMayInterrupt() && screen !== PlatformRoutes.ADD_CASH.mobileRoute;
  const [isMatchKnown, setIsMatchKnown] = useState(false);
  const [mustUpdate, setMustUpdate] = useState(false);
  if (hasMandatoryUpdate && mayInterrupt && isMatchKnown && !mustUpdate) setMustUpdate(true);
  const signedInScreens = mustUpdate ? getAppUpdateStack : allRoutes;
  return (
    <View style={styles.page}>
      <Stack.Navigator
        key={language}
        screenOptions={{ headerShown: false }}
        screenListeners={{ state: onState }}
        screenLayout={({ children }) => <ErrorBoundary>{children}</ErrorBoundary>}
      >
        {isUserLoggedIn ? signedInScreens(Stack) : getLoginStack(Stack)}
      </Stack.Navigator>
      <DoubleTapGuard key={screen} atLastTap />
      {/* Tables and the search have their own network notices. */}
      {!isPlaying && (
        <AboveKeyboard>
          <InternetCheckToast route={route} />
        </AboveKeyboard>
      )}
      <GlobalComponents onMatchKnown={setIsMatchKnown} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
