import { type ReactNode, useEffect } from 'react';
import { actionCreator, PlatformComponent } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { Text } from '@/src/ui/Text';

/** What works only for whoever is signed in in this browser, with the platform's dialogs. */
export function SignedIn({ children }: { children: ReactNode }) {
  const isSignedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  useEffect(() => void sendAction(actionCreator.authActions.startSession), []);
  if (!isSignedIn) return <Text>Sign in to the app first, then load this page again.</Text>;
  return (
    <>
      {children}
      <PlatformComponent />
    </>
  );
}
