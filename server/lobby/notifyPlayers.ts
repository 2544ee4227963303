import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import type { SearchEnd } from '../matchmaking/Searches';
import type { World } from '../world';
import { matchStatus } from './matchStatus';
import { contestFor } from './tiles';

// Sends lobby messages about battles and searches.

/** Sends what `bodyFor` returns to each player online. The free edition gets no messages about cash games. */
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

export function notifyStatus(world: World, userId: number, ended?: SearchEnd) {
  world.lobbySocket.send(userId, MessageType.BATTLE_MATCH_STATUS, (origin) =>
    matchStatus(world, userId, origin, ended),
  );
}

export function notifySearchers(world: World, { id }: Template) {
  for (const userId of world.searches.usersSearching(id)) notifyStatus(world, userId);
}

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
