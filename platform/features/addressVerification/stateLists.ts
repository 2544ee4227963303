import { isRecord } from '@/platform/core/utils/isRecord';

interface Found {
  allowed: string[];
  restricted: string[];
}

/** The location file's states, apart by whether games for money are allowed there; undefined while there is no file. */
export function stateLists(coordinates: unknown, bannedStates: string[] = []): Found | undefined {
  const names = isRecord(coordinates) ? Object.keys(coordinates) : [];
  const banned = new Set(bannedStates.map((name) => name.toLowerCase()));
  const allowed = names.filter((name) => !banned.has(name.toLowerCase()));
  return allowed.length > 0 ? { allowed, restricted: bannedStates } : undefined;
}

export function searchStates({ allowed, restricted }: Found, searched: string): Found {
  const start = searched.trim().toLowerCase();
  const isWanted = (name: string) => name.toLowerCase().startsWith(start);
  return { allowed: allowed.filter(isWanted), restricted: restricted.filter(isWanted) };
}
