/*
 * Turns the current search state of one player into a single status message. The state picks the
 * branch: idle, searching or matched, each adding its fields to a common base. Battle data comes
 * from the tile builders, and picture addresses and the table's socket address are built from the
 * origin by which this player reached the server, so the result must be made per connection.
 */
import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MATCH_STATUS, type MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import { absoluteUrl } from '../http/originOf';
import type { Person } from '../match/tableView';
import type { SearchEnd } from '../matchmaking/Searches';
import type { World } from '../world';
import { battleTypeOf, contestFor, templateInfo } from './tiles';

type StatusInit = LobbyBodyInit<MessageType.BATTLE_MATCH_STATUS>;

/** Builds the lobby message about a player's own search or match. If a search has just failed, `ended` says why. */
export function matchStatus(world: World, userId: number, origin: string, ended?: SearchEnd): StatusInit {
  // Spread first in each branch, so that a matched player's isRunning can override this false.
  const common = { selfUserId: userId, isRunning: false };
  const battleFields = (template: Template) => ({
    battleTemplate: templateInfo(world, template, userId),
    battleType: battleTypeOf(template),
    ...(template.contest && { contestDetails: contestFor(world, template, userId) }),
  });
  const playersInfo = (people: Person[]) =>
    people.map(({ playerId, name, picture }) => ({
      userId: playerId,
      displayName: name,
      profileUrl: absoluteUrl(picture, origin),
    }));
  const status = world.searches.statusOf(userId);
  switch (status.state) {
    case 'idle':
      // The reason is only looked at here: if the player is already searching again or seated, an
      // old `ended` is ignored.
      if (!ended) return { ...common, status: MATCH_STATUS.IDLE };
      return {
        ...common,
        status: MATCH_STATUS.IDLE,
        message: { message: ended.message },
        ...(ended.template && battleFields(ended.template)),
      };
    case 'searching':
      return {
        ...common,
        ...battleFields(status.search.template),
        status: MATCH_STATUS.SEARCHING,
        players: playersInfo(status.people),
        endTs: String(status.search.endsAt),
      };
    case 'matched': {
      const { match, socketPath } = status.seat;
      return {
        ...common,
        ...battleFields(status.template),
        status: MATCH_STATUS.MATCH_FOUND,
        players: playersInfo(match.options.seats),
        battleURL: origin.replace(/^http/, 'ws') + socketPath,
        isRunning: match.stage.name !== 'waiting',
      };
    }
  }
}
