import { exitApp } from '@/device/lifecycle';
import { type AlertMessage, closeAlert, showAlert } from '@/device/messages';
import { textsOf } from '@/platform/i18n/languagesJson';

let question: AlertMessage | undefined;

/** Asks for confirmation before the app exits. Only its own buttons close the question, or a match that starts. */
export function exitAlert(onExit?: () => void) {
  const text = textsOf('exitApp');
  const exit = () => {
    onExit?.();
    exitApp();
  };
  // A second key press can arrive before the first question is rendered.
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

export function closeExitAlert() {
  if (question) closeAlert(question);
}
