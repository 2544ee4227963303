import { openingPage } from '@/device/pageAddress';
import { WS_URL } from '@/src/core/environment';

const PATH = '/table';

/** A page address for a seat: whoever opens it sits down there. */
export const tableLink = (battleURL: string) => `${PATH}?battleURL=${encodeURIComponent(battleURL)}`;

/** The seat's socket address in such a link. Links come from outside: they may lead to no server but ours. */
export function battleURLOf(link: string): string | undefined {
  try {
    const { pathname, searchParams } = new URL(link);
    const battleURL = searchParams.get('battleURL') ?? '';
    const { protocol, host } = new URL(battleURL);
    const ours = new URL(WS_URL);
    const isOurs = protocol === ours.protocol && host === ours.host;
    return pathname === PATH && isOurs ? battleURL : undefined;
  } catch {
    return undefined;
  }
}

let isFollowed = false;

/** Where the app was opened with such a link. Told once: afterwards the player goes their own ways. */
export async function linkedBattleURL(): Promise<string | undefined> {
  if (isFollowed) return undefined;
  isFollowed = true;
  return battleURLOf(openingPage);
}
