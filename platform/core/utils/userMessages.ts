import { LONG_MS, SHORT_MS, showSnackbar, showToast } from '@/device/messages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { openPlatformDialog } from '../dialogs/openPlatformDialog';
import { COLORS } from '../theme/COLORS';

export const showToastMessage = (message: string, atBottom = true, long = false) =>
  showToast(message, { durationMs: long ? LONG_MS : SHORT_MS, place: atBottom ? 'bottom' : 'center' });

export const snackbarMessageLength = {
  LENGT_SHORT: SHORT_MS,
  LENGTH_LONG: LONG_MS,
  LENGTH_INDEFINITE: Number.POSITIVE_INFINITY,
} as const;

interface SnackbarOptions {
  title?: string;
  duration?: number;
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

/** Tells a user with a blocked account that referring friends is not available. */
export const openReferralBlockedModal = () => openPlatformDialog('BLOCKED_REFERRAL');
