import { LONG_MS, SHORT_MS, showSnackbar, showToast } from '@/device/messages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { openPlatformDialog } from '../dialogs/openPlatformDialog';
import { COLORS } from '../theme/COLORS';

export const showToastMessage = (message: string, atBottom = true, long = false) =>
  showToast(message, { durationMs: long ? LONG_MS : SHORT_MS, place: atBottom ? 'bottom' : 'center' });

/** In milliseconds. */
export const snackbarMessageLength = {
  LENGT_SHORT: SHORT_MS,
  LENGTH_LONG: LONG_MS,
  LENGTH_INDEFINITE: Number.POSITIVE_INFINITY,
} as const;

interface SnackbarOptions {
  /** The message. By default, a general error. */
  title?: string;
  /** In milliseconds. */
  duration?: number;
  /** Has priority over `backgroundColor`, which means the same. */
  bgColor?: string;
  backgroundColor?: string;
  /** The button is only shown if all three are given. */
  action?: { title?: string; color?: string; onPress?: () => void };
}

export function showMessageHandler({ title, duration, bgColor, backgroundColor, action }: SnackbarOptions) {
  const { title: text, color, onPress } = action ?? {};
  showSnackbar(title || languagesJson.getValue('errorMessage', 'error'), {
    durationMs: duration || snackbarMessageLength.LENGTH_LONG,
    backgroundColor: bgColor ?? backgroundColor ?? COLORS.contestYellow,
    action: text && color && onPress ? { text, color, onPress } : undefined,
  });
}

/** Tells an affiliate that referring friends is not available to affiliates. */
export const openReferralBlockedModal = () => openPlatformDialog('BLOCKED_REFERRAL');
