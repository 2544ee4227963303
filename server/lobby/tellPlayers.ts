import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import type { SearchEnd } from '../matchmaking/Searches';
import type { World } from '../world';
import { matchStatus } from './matchStatus';
import { contestFor } from './tiles';

// What the lobby line tells of a battle on offer.

/** The free edition hears nothing of games for money, nor does a player for whom there is no body. */
export function tellAll<Type extends MessageType>(
  { line }: World,
  { fee }: Template,
  type: Type,
  bodyFor: (userId: number) => LobbyBodyInit<Type> | undefined,
) {
  for (const { userId, isFreeApp } of line.players()) {
    const body = fee === 0 || !isFreeApp ? bodyFor(userId) : undefined;
    if (body) line.tell(userId, type, body);
  }
}

export function tellStatus(world: World, userId: number, ended?: SearchEnd) {
  world.line.tell(userId, MessageType.BATTLE_MATCH_STATUS, (origin) => matchStatus(world, userId, origin, ended));
}

export function tellSearchers(world: World, { id }: Template) {
  for (const userId of world.searches.usersOn(id)) tellStatus(world, userId);
}

export const tellContest = (world: World, template: Template) =>
  tellAll(world, template, MessageType.CONTEST_UPDATE, (userId) => ({
    templateId: String(template.id),
    contestDetails: contestFor(world, template, userId),
  }));

/** A text on the battle's tile, for so many seconds; 0 take it away. */
export function tellText(world: World, template: Template, value: string, displayTime: number) {
  world.templates.setText(template.id, value, displayTime);
  const templateUpdate = [{ templateId: String(template.id), value, displayTime }];
  tellAll(world, template, MessageType.TEMPLATE_UPDATE, () => ({ templateUpdate }));
}
