import { isRecord } from '@/platform/core/utils/isRecord';

interface StateLists {
  allowed: string[];
  restricted: string[];
}

/** Splits the location file's states by whether cash games are allowed there. Returns undefined if there is no file. */
export function stateLists(coordinates: unknown, bannedStates: string[] = []): StateLists | undefined {
  const names = isRecord(coordinates) ? Object.keys(coordinates) : [];
  const banned = new Set(bannedStates.map((name) => name.toLowerCase()));
  const allowed = names.filter((name) => !banned.has(name.toLowerCase()));
  return allowed.length > 0 ? { allowed, restricted: bannedStates } : undefined;
}

export function searchStates({ allowed, restricted }: StateLists, searched: string): StateLists {
  const start = searched.trim().toLowerCase();
  const matches = (name: string) => name.toLowerCase().startsWith(start);
  return { allowed: allowed.filter(matches), restricted: restricted.filter(matches) };
}
