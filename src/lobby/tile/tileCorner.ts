import type { BattleTile } from '@/protocol/lobbyRecords';
import { TAG_TYPE } from '@/src/core/enumerations';
import type { BattleKind } from '../entry/battleKind';
import { areFreeBattlesUsedUp } from '../entry/playButtonState';
import type { TagInfo } from './Tag';

type CornerInputs = Pick<
  BattleTile,
  'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired' | 'isScheduled' | 'tags'
>;

/** What the upper right corner of a tile shows. */
export type TileCorner =
  /** The time that is left of the player's search for opponents. */
  | { shows: 'search' }
  /** How much longer a pooling contest accepts players. */
  | { shows: 'gathering' }
  /** When a timed table opens or closes. */
  | { shows: 'hours' }
  | { shows: 'noFreeBattles' | 'nothing' }
  /** A temporary text from the server, such as "Player waiting". */
  | { shows: 'status'; status: string }
  | { shows: 'tag'; tag: TagInfo };

/** Returns the battle's tag for this corner, such as "Popular". If there are several, the last one is used. */
export const tagOf = ({ tags }: Pick<BattleTile, 'tags'>): TagInfo | undefined =>
  tags.findLast(({ type }) => type === TAG_TYPE.TOP_RIGHT);

export function tileCorner(
  battle: CornerInputs,
  { kind, status, isSearching }: { kind: BattleKind; status?: string; isSearching: boolean },
): TileCorner {
  if (kind === 'pooling') return { shows: 'gathering' };
  // Only the search for an instant contest goes on while the player is in the lobby.
  if (kind === 'instant' && isSearching) return { shows: 'search' };
  if (status) return { shows: 'status', status };
  if (battle.isScheduled) return { shows: 'hours' };
  if (kind === 'instant') return { shows: 'nothing' };
  if (areFreeBattlesUsedUp(battle)) return { shows: 'noFreeBattles' };
  const tag = tagOf(battle);
  return tag ? { shows: 'tag', tag } : { shows: 'nothing' };
}
