import { useNavigation } from '@react-navigation/native';
import { useIsOpen } from './useIsOpen';

/** Leads on as soon as the screen is in front, and never once it has closed: answers may come late. */
export function useInFront() {
  const navigation = useNavigation();
  const isOpen = useIsOpen();
  return (leadOn: () => void) => {
    if (!isOpen.current) return;
    if (navigation.isFocused()) return leadOn();
    const stop = navigation.addListener('focus', () => {
      stop();
      leadOn();
    });
  };
}
