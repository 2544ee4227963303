import { initialUrl } from '@/device/pageAddress';
import { WS_URL } from '@/src/core/environment';

// A table link contains the socket address of a seat in a match (`battleURL`). Opening it takes that seat.

const PATH = '/table';

/** Returns the link for a seat, without the host. */
export const tableLink = (battleURL: string) => `${PATH}?battleURL=${encodeURIComponent(battleURL)}`;

/**
 * Returns the seat's socket address from a link. As anyone can make links, only addresses of our server are accepted.
 */
export function battleURLOf(link: string): string | undefined {
  try {
    const { pathname, searchParams } = new URL(link);
    const battleURL = searchParams.get('battleURL') ?? '';
    const { protocol, host } = new URL(battleURL);
    const ownServer = new URL(WS_URL);
    const isOwnServer = protocol === ownServer.protocol && host === ownServer.host;
    return pathname === PATH && isOwnServer ? battleURL : undefined;
  } catch {
    return undefined;
  }
}

let isLinkUsed = false;

/** Returns the seat of the link that the app was opened with, but only once, so that the player can leave it. */
export async function linkedBattleURL(): Promise<string | undefined> {
  if (isLinkUsed) return undefined;
  isLinkUsed = true;
  return battleURLOf(initialUrl);
}
