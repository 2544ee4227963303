import { useNavigation } from '@react-navigation/native';
import { useIsMounted } from './useIsMounted';

/** For late responses: returns a function that runs `action` once the screen is in front, or never if it has closed. */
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
