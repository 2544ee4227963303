import { tapBurst } from '@/device/doubleTap';

/** The battle or tournament that has last refused the player, and the taps in the middle of which it has. */
let refused: { id: string; burst: number } | undefined;

/** For whoever is told why the server lets them into no game, such as a fee that has risen. */
export function noteRefusal(id: number | string) {
  refused = { id: String(id), burst: tapBurst() };
}

/**
 * Who taps on has not read that yet, and would pay what the button says by now: the same game is entered only after a
 * second without a touch.
 */
export const isRefusalUnread = (id: number | string) => refused?.id === String(id) && refused.burst === tapBurst();
