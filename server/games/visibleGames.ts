import type { Request, Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';
import type { FinishedGame } from './FinishedGames';

const isFree = ({ fee }: FinishedGame) => Object.values(fee).every((paise) => paise === 0);

/** Returns the player's past games. In the free edition of the app, games for money are left out. */
export function visibleGames(world: World, request: Request, { locals }: Response): FinishedGame[] {
  const games = world.finishedGames.of(locals.userId);
  return world.sessions.isFreeApp(sidOf(request)) ? games.filter(isFree) : games;
}
