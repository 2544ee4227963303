/**
 * Events between screens: something has happened, or a page must reload. Each page listens under its own name. This app
 * only sends MISSION_CLAIM_SUCCESS; the others are for other games.
 */
export const EVENTS = {
  NO_INTERNET: 'NO_INTERNET',
  CONTEST_JOIN_SUCCESS: 'CONTEST_JOIN_SUCCESS',
  CREATE_TEAM_SUCCESS: 'CREATE_TEAM_SUCCESS',
  SWITCH_TEAM_SUCCESS: 'SWITCH_TEAM_SUCCESS',
  CONTEST_TAB_CHANGE: 'CONTEST_TAB_CHANGE',
  LIVE_SCORE_REFRESH: 'LIVE_SCORE_REFRESH',
  RELOAD_MATCH_DETAILS_HEADER: 'RELOAD_MATCH_DETAILS_HEADER',
  RELOAD_CONTEST_TEAMS: 'RELOAD_CONTEST_TEAMS',
  RELOAD_TEAM_CONTESTS: 'RELOAD_TEAM_CONTESTS',
  MISSION_CLAIM_SUCCESS: 'MISSION_CLAIM_SUCCESS',
  ADD_WITHDRAW_METHOD: 'ADD_WITHDRAW_METHOD',
} as const;
type PlatformEvent = keyof typeof EVENTS;

type Callback = (data: unknown) => void;
const listeners = new Map<string, Set<Callback>>();
const keyOf = (event: PlatformEvent, page: string) => `${event}_${page}`;

/** Returns a function that removes the listener. A page that is open twice, as tab and screen, has two listeners. */
export function addEventListener<T>(event: PlatformEvent, page: string, listener: (data: T) => void): () => void {
  const key = keyOf(event, page);
  const callbacks = listeners.get(key) ?? new Set();
  const callback: Callback = (data) => listener(data as T);
  listeners.set(key, callbacks.add(callback));
  return () => void callbacks.delete(callback);
}

export function triggerEvent(event: PlatformEvent, pages: string | string[], data?: unknown) {
  for (const page of [pages].flat()) {
    for (const callback of [...(listeners.get(keyOf(event, page)) ?? [])]) callback(data);
  }
}
