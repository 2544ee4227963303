import { exitApp } from '@/device/lifecycle';
import { showAlert } from '@/device/messages';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** Asks before the app ends. Only its own buttons close the question. */
export function exitAlert(onExit?: () => void) {
  const text = (key: 'confirmExit' | 'really' | 'cancel' | 'ok') => languagesJson.getValue('exitApp', key);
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
