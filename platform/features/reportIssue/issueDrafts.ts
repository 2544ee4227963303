import { atLogout } from '@/platform/core/session/atLogout';

/**
 * What players have written about a game but not sent, by the game's id. The end of a match closes the form at the
 * table; the one in the history then still has the text.
 */
export const issueDrafts = new Map<string, string>();
atLogout(() => issueDrafts.clear());
