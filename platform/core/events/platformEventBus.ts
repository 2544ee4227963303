/** What screens tell each other; a listener is named by its event and the page that it belongs to. */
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

/** A page may be open twice, as a tab and as a screen: each one hears, and stops hearing by what this answers. */
export function addEventListener<T>(event: PlatformEvent, page: string, hear: (data: T) => void): () => void {
  const key = keyOf(event, page);
  const ears = listeners.get(key) ?? new Set();
  const ear: Callback = (data) => hear(data as T);
  listeners.set(key, ears.add(ear));
  return () => void ears.delete(ear);
}

export function triggerEvent(event: PlatformEvent, pages: string | string[], data?: unknown) {
  for (const page of [pages].flat()) {
    for (const hear of [...(listeners.get(keyOf(event, page)) ?? [])]) hear(data);
  }
}
