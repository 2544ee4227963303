import { isRecord } from '@/platform/core/utils/isRecord';

/** The names of Indian states. */
interface StateLists {
  /** Where players may play for money. */
  allowed: string[];
  /** Where cash games are banned. */
  restricted: string[];
}

/**
 * Separates the states where cash games are allowed from the banned ones. `coordinates` comes from the location file,
 * and has one entry per state. Returns undefined if it has none, for example because the file hasn't been loaded.
 */
export function stateLists(coordinates: unknown, bannedStates: string[] = []): StateLists | undefined {
  const names = isRecord(coordinates) ? Object.keys(coordinates) : [];
  const banned = new Set(bannedStates.map((name) => name.toLowerCase()));
  const allowed = names.filter((name) => !banned.has(name.toLowerCase()));
  return allowed.length > 0 ? { allowed, restricted: bannedStates } : undefined;
}

/** Returns the states whose names begin with the text. */
export function searchStates({ allowed, restricted }: StateLists, searchText: string): StateLists {
  const start = searchText.trim().toLowerCase();
  const matches = (name: string) => name.toLowerCase().startsWith(start);
  return { allowed: allowed.filter(matches), restricted: restricted.filter(matches) };
}
