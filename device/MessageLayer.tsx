import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';
import { onBackKey } from './backKey';
import { guardPress } from './doubleTap';
import {
  type AlertButton,
  type AlertMessage,
  addMessageLayer,
  closeAlert,
  closeSnackbar,
  onMessages,
  type SnackbarMessage,
  shownMessages,
  type ToastMessage,
} from './messages';
import { liveRegion, useFocusWhileOpen } from './screenReader';

/**
 * Renders toasts, snackbars and alerts, identically on phones and in browsers. The root has one, and so has each
 * popup with a window of its own, which would cover the root's. Only the newest shows messages.
 */
export function MessageLayer() {
  const { alerts, toasts, snackbar, layers } = useSyncExternalStore(onMessages, shownMessages, shownMessages);
  const [thisLayer] = useState({});
  useLayoutEffect(() => addMessageLayer(thisLayer), [thisLayer]);
  if (layers.at(-1) !== thisLayer) return null;
  const oldestAlert = alerts[0];
  return (
    <AboveKeyboard>
      {TOAST_PLACES.map((place) => (
        <Toasts key={place} place={place} toasts={toasts.filter((toast) => toast.place === place)} />
      ))}
      {snackbar && <Snackbar snackbar={snackbar} />}
      {oldestAlert && <Alert alert={oldestAlert} />}
    </AboveKeyboard>
  );
}

const toastPlaceStyles = {
  // Leaves room for the offline notice below.
  bottom: { justifyContent: 'flex-end', paddingBottom: 116 },
  center: { justifyContent: 'center' },
  top: { justifyContent: 'flex-start', paddingTop: 48 },
} as const;
const TOAST_PLACES = ['bottom', 'center', 'top'] as const;

function Toasts({ place, toasts }: { place: ToastMessage['place']; toasts: ToastMessage[] }) {
  if (toasts.length === 0) return null;
  return (
    <View style={[styles.layer, styles.toasts, toastPlaceStyles[place]]}>
      {toasts.map(({ text }) => (
        <Text key={text} style={styles.toast} role="status" {...liveRegion}>
          {text}
        </Text>
      ))}
    </View>
  );
}

/** Longer than the pause within a double tap or double click. */
const CLOSE_DELAY_MS = 400;

function Snackbar({ snackbar }: { snackbar: SnackbarMessage }) {
  const { text, action, backgroundColor } = snackbar;
  // A double click must not also press what is below: `guardPress` only recognises double taps of a finger.
  const closeAfterDelay = () => void setTimeout(closeSnackbar, CLOSE_DELAY_MS, snackbar);
  const pressAction = () => {
    closeSnackbar(snackbar);
    action?.onPress();
  };
  return (
    <View style={[styles.layer, styles.snackbarLayer]}>
      <View
        style={[
          styles.snackbar,
          action ? styles.withButton : styles.withoutButton,
          backgroundColor && { backgroundColor },
        ]}
        role="status"
        {...liveRegion}
      >
        <Text style={styles.snackbarText}>{text}</Text>
        {action ? (
          <Pressable onPress={guardPress(pressAction)} role="button" style={styles.snackbarButton}>
            <Text style={[styles.snackbarAction, action.color && { color: action.color }]}>{action.text}</Text>
          </Pressable>
        ) : (
          <Pressable
            accessible={false}
            tabIndex={-1}
            onPress={guardPress(closeAfterDelay)}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
    </View>
  );
}

function cancelAlert(alert: AlertMessage) {
  if (alert.cancelable === false) return;
  closeAlert(alert);
  alert.onCancel?.();
}

function Alert({ alert }: { alert: AlertMessage }) {
  const { title, message, buttons = [{ text: 'OK' }] } = alert;
  useEffect(
    () =>
      onBackKey(() => {
        cancelAlert(alert);
        // Even if the alert stays open, the back key must not reach the screen below.
        return true;
      }),
    [alert],
  );
  const press = (button: AlertButton) => {
    closeAlert(alert);
    button.onPress?.();
  };
  return (
    // VoiceOver ignores everything outside this view.
    <View accessibilityViewIsModal style={styles.alertLayer}>
      <Pressable
        aria-hidden
        tabIndex={-1}
        onPress={guardPress(() => cancelAlert(alert))}
        style={StyleSheet.absoluteFill}
      />
      <View ref={useFocusWhileOpen()} style={styles.alert} role="alertdialog" aria-modal aria-label={title}>
        <Text style={styles.title}>{title}</Text>
        {message ? <Text style={styles.message}>{message}</Text> : null}
        <View style={styles.buttons}>
          {buttons.map((button) => (
            <Pressable key={button.text} onPress={guardPress(() => press(button))} role="button" style={styles.button}>
              <Text style={[styles.buttonText, button.style && buttonTextStyles[button.style]]}>{button.text}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </View>
  );
}

const buttonTextStyles = {
  default: {},
  cancel: { color: '#6B6485' },
  destructive: { color: '#C4203A' },
};

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingHorizontal: 24,
    pointerEvents: 'none',
    zIndex: 900,
  },
  toasts: { gap: 8 },
  toast: {
    // Visible on dark pages as well as on light ones.
    backgroundColor: '#43357DF5',
    borderRadius: 20,
    color: '#FFFFFF',
    fontFamily: 'Poppins-Medium',
    fontSize: 13,
    overflow: 'hidden',
    paddingHorizontal: 18,
    paddingVertical: 10,
    textAlign: 'center',
  },
  // Above a screen's tab bar or main button, and below a toast.
  snackbarLayer: { justifyContent: 'flex-end', paddingBottom: 68, pointerEvents: 'box-none' },
  snackbar: {
    alignItems: 'center',
    backgroundColor: '#1B1147',
    borderRadius: 12,
    flexDirection: 'row',
    justifyContent: 'space-between',
    maxWidth: '100%',
    minHeight: 48,
    paddingLeft: 16,
  },
  withButton: { width: '100%' },
  /** Only as wide as the text, so that taps beside it reach what is below. */
  withoutButton: { paddingRight: 16 },
  snackbarText: {
    color: '#FFFFFF',
    flexShrink: 1,
    fontFamily: 'Poppins-Regular',
    fontSize: 13,
    paddingVertical: 12,
    // Some background colours are too light for white text.
    textShadowColor: '#000000AA',
    textShadowOffset: { height: 1, width: 0 },
    textShadowRadius: 3,
  },
  snackbarButton: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 16 },
  snackbarAction: { color: '#FFE27A', fontFamily: 'Poppins-SemiBold', fontSize: 13 },
  alertLayer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: '#1B114799',
    justifyContent: 'center',
    padding: 28,
    zIndex: 1000,
  },
  alert: { backgroundColor: '#FFFFFF', borderRadius: 20, maxWidth: 360, padding: 24, width: '100%' },
  title: { color: '#1B1147', fontFamily: 'Poppins-SemiBold', fontSize: 18 },
  message: { color: '#4A4266', fontFamily: 'Poppins-Regular', fontSize: 14, lineHeight: 21, marginTop: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, justifyContent: 'flex-end', marginTop: 16 },
  button: { alignItems: 'center', justifyContent: 'center', minHeight: 48, minWidth: 64, paddingHorizontal: 12 },
  buttonText: { color: '#5B43C9', fontFamily: 'Poppins-SemiBold', fontSize: 15 },
});
