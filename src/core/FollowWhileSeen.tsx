import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Provider } from 'react-redux';
import { store } from './store';

/**
 * What stands in here follows the store only while its screen is in front, and catches up when it comes back. For long
 * lists: under a match, hundreds of their selectors would run with every message.
 */
export function FollowWhileSeen({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const [seenStore] = useState(() => ({
    ...store,
    subscribe(listener: () => void) {
      const stops = [
        store.subscribe(() => navigation.isFocused() && listener()),
        navigation.addListener('focus', listener),
      ];
      return () => {
        for (const stop of stops) stop();
      };
    },
  }));
  return <Provider store={seenStore}>{children}</Provider>;
}
