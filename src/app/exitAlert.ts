import { exitApp } from '@/device/lifecycle';
import { showAlert } from '@/device/messages';

/** Only its own buttons close the question. */
export const exitAlert = (onExit?: () => void) =>
  showAlert({
    title: 'Confirm Exit',
    message: 'Do you really want to exit the app?',
    cancelable: false,
    buttons: [
      { text: 'Cancel', style: 'cancel' },
      {
        text: 'Leave',
        onPress: () => {
          onExit?.();
          exitApp();
        },
      },
    ],
  });
