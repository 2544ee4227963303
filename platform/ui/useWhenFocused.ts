import { useNavigation } from '@react-navigation/native';
import { useIsMounted } from './useIsMounted';

/**
 * For a response after which the screen navigates, while the player may have moved on. Returns a function that runs an
 * action once this screen is in front (again), or never if it has closed.
 */
export function useWhenFocused() {
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  return (action: () => void) => {
    if (!isMounted.current) return;
    if (navigation.isFocused()) return action();
    const stop = navigation.addListener('focus', () => {
      stop();
      action();
    });
  };
}
