import { continueTapBurst } from '@/device/doubleTap';

/** The last battle or tournament that refused the player, and the burst of taps during which it did. */
let refused: { id: string; burst: number } | undefined;

/** Call this when a message tells the player why they cannot join, such as a higher fee. */
export function startRefusalCooldown(id: number | string) {
  refused = { id: String(id), burst: continueTapBurst() };
}

/**
 * Whether the player has kept tapping since the refusal. They haven't read the message yet, and would pay the new price
 * on the button. The same game can be entered again after a second without a touch.
 */
export const isInRefusalCooldown = (id: number | string) =>
  refused?.id === String(id) && refused.burst === continueTapBurst();
