import { continueTapBurst } from '@/device/doubleTap';

// If the entry fee has risen since the lobby showed it, the join is refused with a message, and the button shows the
// new fee. Players who are still tapping quickly would pay it without having read the message, so their taps don't
// count.

/** The last battle or tournament whose join was refused, and the number of the burst of taps in which that happened. */
let refused: { id: string; burst: number } | undefined;

/** Call this when a message tells the player why they cannot join. */
export function startRefusalCooldown(id: number | string) {
  refused = { id: String(id), burst: continueTapBurst() };
}

/** Whether to ignore a tap on this game: the player has not yet paused for a second since the refusal. */
export const isInRefusalCooldown = (id: number | string) =>
  refused?.id === String(id) && refused.burst === continueTapBurst();
