/*
 * Translates battle templates into the shapes the app expects: a lobby tile, contest details and
 * the battle data for search and table. Each builder reads the template together with the player's
 * state in searches and the ledger, so a result holds for one user at one moment. The tile embeds
 * the contest details, and contest updates and status messages use the same contest builder, so
 * they agree. Nothing here changes the world.
 */
import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import type { RestPayloadInit } from '@/protocol/lobbyRest';
import {
  BATTLE_REWARD_TYPE,
  BATTLE_TYPE,
  CONTEST_STATUS,
  CONTEST_TYPE,
  type MessageType,
  SEARCH_TIME_ORDER,
} from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import { prizePool } from '../match/prizePool';
import { rewardTypeOf, walletInfo } from '../matchmaking/termsOf';
import type { World } from '../world';

/**
 * Derived from the protocol's payload types, so a change in the protocol shows up as a type error
 * in the builders below.
 */
export type TileInit = NonNullable<RestPayloadInit<'GameSelectResponse'>['battleTileList']>[number];
type ContestInit = NonNullable<LobbyBodyInit<MessageType.CONTEST_UPDATE>['contestDetails']>;
type TemplateInit = NonNullable<LobbyBodyInit<MessageType.BATTLE_MATCH_STATUS>['battleTemplate']>;

const TOP_RIGHT_TAG = 2;
/**
 * Sets how fast a gathering's displayed player count grows: one more for each full 8 seconds since
 * it began.
 */
const SIMULATED_PLAYER_EVERY_MS = 8_000;

export const battleTypeOf = ({ contest }: Template) => (contest ? BATTLE_TYPE.CONTEST : BATTLE_TYPE.BATTLE);

/** Builds a battle's tile for the lobby, with what the battle would cost this player. */
export function tileFor(world: World, template: Template, userId: number): TileInit {
  const { clock, searches, templates } = world;
  const { id, gameId, players, fee, prizes, paysCredits, contest, hours, tags = [] } = template;
  // Stays undefined for a battle without opening hours; the tile then says it is not scheduled and
  // sends empty start and end times.
  const currentOrNextOpening = hours && templates.hoursOf(hours, { preferNext: true });
  // Decided per player and used for both the type and the prize labels, so they can't disagree: a
  // prize of 50 reads "₹50 Cash" or "50 Credits".
  const battleRewardType = rewardTypeOf(world.ledger, userId, paysCredits);
  return {
    battleID: id,
    gameID: gameId,
    winnerPrizeAmount: prizePool(template),
    participants: searches.searchCount(id),
    entryValue: fee,
    bonusAllowed: template.bonusAllowed ?? 0,
    freeBattlesRemaining: searches.freeBattlesLeft(userId, template),
    freeBattleGlobalLimitExpired: searches.isFreeLimitReached(userId, template),
    isScheduled: currentOrNextOpening !== undefined,
    startTime: String(currentOrNextOpening?.from ?? ''),
    endTime: String(currentOrNextOpening?.to ?? ''),
    currentTime: String(clock.now()),
    winnerCount: prizes.length,
    prizeBreakup: [
      {
        players,
        prizeBreakupTile: prizes.map((prize, index) => ({
          rank: index + 1,
          prize: battleRewardType === BATTLE_REWARD_TYPE.CASH ? `₹${prize} Cash` : `${prize} Credits`,
        })),
      },
    ],
    numberOfPlayers: players,
    battleRewardType,
    ...walletInfo(world, userId, template),
    tags: tags.map((name) => ({
      type: TOP_RIGHT_TAG,
      name,
      bgColor: '#6D2AB6',
      textSize: 11,
      textColor: '#FFFFFF',
    })),
    allUsersRequiredToStart: template.needsEverybody ?? false,
    searchTimeout: template.searchSeconds,
    // Whether the timer of the search counts down or up.
    searchTimeOrder: contest ? SEARCH_TIME_ORDER.DESCENDING : SEARCH_TIME_ORDER.ASCENDING,
    // A text such as "Player waiting" is not for the player who is waiting.
    templateUpdate: searches.isSearching(userId, id) ? undefined : templates.textOf(id),
    battleType: battleTypeOf(template),
    contestDetails: contest && contestFor(world, template, userId),
    showIntro: template.showsIntro ?? false,
  };
}

/** Builds a contest's data for one player. Always complete: the app takes missing fields for 0 or false. */
export function contestFor({ clock, searches, templates }: World, template: Template, userId: number): ContestInit {
  const { id, contest, gathering } = template;
  const common = {
    text: '',
    isUserJoined: searches.isSearching(userId, id),
    playerCount: searches.searchCount(id),
    type: contest ?? CONTEST_TYPE.POOLING,
  };
  // Without a gathering there is no timetable: the contest counts as created at all times, and its
  // player count holds only real searches.
  if (!gathering) return { ...common, startTime: '0', endTime: '0', status: CONTEST_STATUS.CREATED };
  // If a contest is called off between two gatherings, the next gathering is cancelled, so show when that would be.
  const { from, to } = templates.hoursOf(gathering, { preferNext: template.isCalledOff });
  const now = clock.now();
  // Capped at both ends: before the start the negative value becomes 0, and after the end the
  // count stops growing. 20 seconds in, 20,000 / 8,000 = 2.5 gives 2 players; a gathering of 60
  // seconds ends with 7.
  const simulatedPlayers = Math.max(0, Math.floor((Math.min(now, to) - from) / SIMULATED_PLAYER_EVERY_MS));
  // The player count must come after the spread to replace the real one, and a contest that is
  // called off is reported as cancelled whatever the time.
  return {
    ...common,
    startTime: String(from),
    endTime: String(to),
    playerCount: common.playerCount + simulatedPlayers,
    status: template.isCalledOff ? CONTEST_STATUS.CONTEST_CANCELED : statusAt(now, from, to),
  };
}

/**
 * The start belongs to the gathering and the end does not: at exactly `from` it is created, at
 * exactly `to` it has ended.
 */
function statusAt(now: number, from: number, to: number): CONTEST_STATUS {
  if (now < from) return CONTEST_STATUS.TO_BE_CREATED;
  return now < to ? CONTEST_STATUS.CREATED : CONTEST_STATUS.CONTEST_ENDED;
}

/** Builds the battle's data for the search and the table. */
export const templateInfo = ({ ledger }: World, template: Template, userId: number): TemplateInit => ({
  entryFee: template.fee,
  winningAmount: prizePool(template),
  bonusAllowed: template.bonusAllowed ?? 0,
  gameId: template.gameId,
  gameName: 'Zave',
  templateId: String(template.id),
  iconUrl: '',
  numberOfPlayers: template.players,
  battleRewardType: rewardTypeOf(ledger, userId, template.paysCredits),
  cancellationDelay: template.cancellationDelay ?? 0,
  emojisEnabled: true,
});
