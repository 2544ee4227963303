import { atLogout } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { joinToLeave, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { leaveOutcome } from './replyOutcome';

/** A search that the player has left, but the server has not confirmed it. */
interface LeftSearch {
  battleId: string;
  joinId?: number;
  /** In epoch ms. What has begun later, perhaps on another device, is another search. */
  leftAt: number;
}

/** The line may live while the calls fail. */
const AGAIN_MS = 2_000;

let left: LeftSearch | undefined;
/** The same, and also while the player still waits for the answer. */
let wish: LeftSearch | undefined;
let again: ReturnType<typeof setTimeout> | undefined;
// The store is emptied as well.
atLogout(forget);

export const isLeftBehind = (battleId: number | string) => left?.battleId === String(battleId);

function forget() {
  clearTimeout(again);
  left = undefined;
  wish = undefined;
}

export function forgetLeftSearch() {
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, null);
  forget();
}

/** The app may be closed before the server has heard that the player wants to leave: it is told at the next start. */
export function keepWishToLeave(battleId: number | string): LeftSearch {
  wish = { battleId: String(battleId), joinId: joinToLeave(), leftAt: Date.now() };
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, wish);
  return wish;
}

/** For the address of the lobby's line: a call may hang for long after a dead network, while the line opens anew. */
export const leftInAddress = () =>
  wish ? `&left=${wish.battleId}&joinId=${wish.joinId ?? ''}&leftMsAgo=${Date.now() - wish.leftAt}` : '';

/** Leaves a search without making the player wait for the server. Until it answers, its search is not followed. */
export function leaveBehind(battleId: number | string): Promise<void> {
  left = keepWishToLeave(battleId);
  return tellOfLeaving();
}

/** Once the line is open: the app may have been closed since, and who counts as searching is matched, and pays. */
export async function tellOfLeaving() {
  const line = gameLobbyVariables.lobbyConnection;
  const stored = left ? null : await cacheGetObjectData<LeftSearch>(CACHE.LEFT_SEARCH);
  // Meanwhile somebody else may have signed in.
  if (line !== gameLobbyVariables.lobbyConnection) return;
  left ??= stored ?? undefined;
  if (!left) return;
  clearTimeout(again);
  const told = left;
  const { isConfirmed, isUnclear } = leaveOutcome(
    await leaveGameBattleV3(told.battleId, told.joinId, Date.now() - told.leftAt),
  );
  if (told !== left) return;
  if (isUnclear) {
    clearTimeout(again);
    again = setTimeout(tellOfLeaving, AGAIN_MS);
    return;
  }
  forgetLeftSearch();
  if (!isConfirmed) followWhatRuns();
}

/** The status leads to the table of a match that was found meanwhile, and paid for, or back into a search that runs on. */
export const followWhatRuns = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
