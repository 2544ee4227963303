import { exitApp } from '@/device/lifecycle';
import { type AlertMessage, closeAlert, showAlert } from '@/device/messages';
import { textsOf } from '@/platform/i18n/languagesJson';

let question: AlertMessage | undefined;

/** Asks for confirmation before the app exits. Only its buttons and `closeExitAlert` close the question. */
export function exitAlert(onExit?: () => void) {
  const text = textsOf('exitApp');
  const exit = () => {
    onExit?.();
    exitApp();
  };
  // Replace a question that is already open: the back key may have been pressed twice.
  closeExitAlert();
  question = {
    title: text('confirmExit'),
    message: text('really'),
    buttons: [
      { text: text('cancel'), style: 'cancel' },
      { text: text('ok'), onPress: exit },
    ],
    cancelable: false,
  };
  showAlert(question);
}

/** Call this when a match or an update screen opens, because the question would cover it. */
export function closeExitAlert() {
  if (question) closeAlert(question);
}
