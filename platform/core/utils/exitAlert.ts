import { exitApp } from '@/device/lifecycle';
import { showAlert } from '@/device/messages';
import { textsOf } from '@/platform/i18n/languagesJson';

/** Asks before the app ends. Only its own buttons close the question. */
export function exitAlert(onExit?: () => void) {
  const text = textsOf('exitApp');
  const exit = () => {
    onExit?.();
    exitApp();
  };
  showAlert({
    title: text('confirmExit'),
    message: text('really'),
    buttons: [
      { text: text('cancel'), style: 'cancel' },
      { text: text('ok'), onPress: exit },
    ],
    cancelable: false,
  });
}
