import { isRecord } from '@/platform/core/utils/isRecord';

/** The names of Indian states where cash games are allowed, and of those where they are banned. */
interface StateLists {
  allowed: string[];
  restricted: string[];
}

/** `coordinates` has an entry for each state. Returns undefined while the location file, its source, isn't loaded. */
export function stateLists(coordinates: unknown, bannedStates: string[] = []): StateLists | undefined {
  const names = isRecord(coordinates) ? Object.keys(coordinates) : [];
  const banned = new Set(bannedStates.map((name) => name.toLowerCase()));
  const allowed = names.filter((name) => !banned.has(name.toLowerCase()));
  return allowed.length > 0 ? { allowed, restricted: bannedStates } : undefined;
}

export function searchStates({ allowed, restricted }: StateLists, searchText: string): StateLists {
  const start = searchText.trim().toLowerCase();
  const matches = (name: string) => name.toLowerCase().startsWith(start);
  return { allowed: allowed.filter(matches), restricted: restricted.filter(matches) };
}
