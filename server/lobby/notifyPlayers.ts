import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import type { SearchEnd } from '../matchmaking/Searches';
import type { World } from '../world';
import { matchStatus } from './matchStatus';
import { contestFor } from './tiles';

// Sends lobby messages about battles and searches.

/**
 * Sends a message about a battle to all players online, except those for whom `bodyFor` returns undefined. Players of
 * the free edition get none about cash games.
 */
export function notifyAll<Type extends MessageType>(
  { lobbySocket }: World,
  { fee }: Template,
  type: Type,
  bodyFor: (userId: number) => LobbyBodyInit<Type> | undefined,
) {
  for (const { userId, isFreeApp } of lobbySocket.players()) {
    const body = fee === 0 || !isFreeApp ? bodyFor(userId) : undefined;
    if (body) lobbySocket.send(userId, type, body);
  }
}

/** Sends a player the status of their own search or match. */
export function notifyStatus(world: World, userId: number, ended?: SearchEnd) {
  world.lobbySocket.send(userId, MessageType.BATTLE_MATCH_STATUS, (origin) =>
    matchStatus(world, userId, origin, ended),
  );
}

/** Sends their own status to all players who search for this battle. */
export function notifySearchers(world: World, { id }: Template) {
  for (const userId of world.searches.usersSearching(id)) notifyStatus(world, userId);
}

/** Sends all players a contest's times and number of players. */
export const notifyContest = (world: World, template: Template) =>
  notifyAll(world, template, MessageType.CONTEST_UPDATE, (userId) => ({
    templateId: String(template.id),
    contestDetails: contestFor(world, template, userId),
  }));

/** Shows a text on the battle's tile in the lobby, such as "Player waiting". 0 seconds removes it. */
export function showTileText(world: World, template: Template, value: string, seconds: number) {
  world.templates.setText(template.id, value, seconds);
  const templateUpdate = [{ templateId: String(template.id), value, displayTime: seconds }];
  notifyAll(world, template, MessageType.TEMPLATE_UPDATE, () => ({ templateUpdate }));
}
