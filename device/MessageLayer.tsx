import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';
import { onBackKey } from './backKey';
import { guardPress } from './doubleTap';
import {
  type AlertButton,
  type AlertMessage,
  addMessagePlace,
  closeAlert,
  closeSnackbar,
  onMessages,
  type SnackbarMessage,
  shownMessages,
  type ToastMessage,
} from './messages';
import { liveRegion } from './screenReader';

/**
 * Renders toasts, snackbars and alerts, identically on phones and in browsers. The root mounts one, and so does each
 * popup with a window of its own, which would otherwise hide the messages. Only the newest one renders.
 */
export function MessageLayer() {
  const { alerts, toasts, snackbar, places } = useSyncExternalStore(onMessages, shownMessages, shownMessages);
  const [place] = useState({});
  useLayoutEffect(() => addMessagePlace(place), [place]);
  if (places.at(-1) !== place) return null;
  const alert = alerts[0];
  return (
    <AboveKeyboard>
      {PLACES.map((at) => (
        <Toasts key={at} place={at} toasts={toasts.filter((toast) => toast.place === at)} />
      ))}
      {snackbar && <Snackbar snackbar={snackbar} />}
      {alert && <Alert alert={alert} />}
    </AboveKeyboard>
  );
}

const placeStyles = {
  // Above the offline notice.
  bottom: { justifyContent: 'flex-end', paddingBottom: 116 },
  center: { justifyContent: 'center' },
  top: { justifyContent: 'flex-start', paddingTop: 48 },
} as const;
const PLACES = ['bottom', 'center', 'top'] as const;

function Toasts({ place, toasts }: { place: ToastMessage['place']; toasts: ToastMessage[] }) {
  if (toasts.length === 0) return null;
  return (
    <View style={[styles.layer, styles.toasts, placeStyles[place]]}>
      {toasts.map(({ text }) => (
        <Text key={text} style={styles.toast} role="status" {...liveRegion}>
          {text}
        </Text>
      ))}
    </View>
  );
}

/** Longer than the pause within a double tap or double click. */
const TAP_AWAY_MS = 400;

function Snackbar({ snackbar }: { snackbar: SnackbarMessage }) {
  const { text, action, backgroundColor } = snackbar;
  // Close with a delay, so that the second tap of a double tap does not press what is below.
  const tapAway = () => void setTimeout(closeSnackbar, TAP_AWAY_MS, snackbar);
  const act = () => {
    closeSnackbar(snackbar);
    action?.onPress();
  };
  return (
    <View style={[styles.layer, styles.snackbarLayer]}>
      <View
        style={[styles.snackbar, action ? styles.wide : styles.words, backgroundColor && { backgroundColor }]}
        role="status"
        {...liveRegion}
      >
        <Text style={styles.snackbarText}>{text}</Text>
        {action ? (
          <Pressable onPress={guardPress(act)} role="button" style={styles.snackbarButton}>
            <Text style={[styles.snackbarAction, action.color && { color: action.color }]}>{action.text}</Text>
          </Pressable>
        ) : (
          <Pressable accessible={false} tabIndex={-1} onPress={guardPress(tapAway)} style={StyleSheet.absoluteFill} />
        )}
      </View>
    </View>
  );
}

function Alert({ alert }: { alert: AlertMessage }) {
  const { title, message, buttons = [{ text: 'OK' }], cancelable = true } = alert;
  useEffect(() => {
    const cancel = () => {
      if (cancelable) {
        closeAlert(alert);
        alert.onCancel?.();
      }
      return true;
    };
    return onBackKey(cancel);
  }, [alert, cancelable]);
  const press = (button: AlertButton) => {
    closeAlert(alert);
    button.onPress?.();
  };
  const dismiss = () => {
    if (!cancelable) return;
    closeAlert(alert);
    alert.onCancel?.();
  };
  return (
    // VoiceOver ignores everything outside this view.
    <View accessibilityViewIsModal style={styles.alertLayer}>
      <Pressable style={StyleSheet.absoluteFill} onPress={guardPress(dismiss)} aria-hidden />
      <View style={styles.alert} role="alertdialog" aria-modal aria-label={title}>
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
  wide: { width: '100%' },
  /** Without a button, the snackbar is only as wide as its text, so that taps beside it reach what is below. */
  words: { paddingRight: 16 },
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
