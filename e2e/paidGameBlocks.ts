import type { controlOf } from './control';

/**
 * Each reason that forbids a player to join paid games, with the words that both the app's and the server's message
 * about it contain. Every way into a paid game must show one of them, and must not ask for money first.
 */
export const PAID_GAME_BLOCKS = [
  ['place', 'in your location'],
  ['tax', 'paused'],
  ['account', 'Your account cannot join paid games'],
  ['limit', 'Please complete your KYC to play on'],
] as const;

type PaidGameBlock = (typeof PAID_GAME_BLOCKS)[number][0];

/**
 * Forbids a player to join paid games for this reason only, or without one allows them again. Call it before the app
 * opens, too: the app only asks whether games are paused for tax if it has loaded that tax is due.
 */
export async function blockPaidGames(
  { run }: ReturnType<typeof controlOf>,
  userId: number,
  block?: PaidGameBlock,
): Promise<void> {
  await run('setLocation', { userId, state: block === 'place' ? 'Assam' : undefined });
  await run('setTax', { userId, stage: 'due', isBlocked: block === 'tax' });
  // Until KYC is done, players may pay only a limited total in entry fees.
  const buyInLimit = block === 'limit' ? 0 : 10_000;
  await run('setUser', {
    userId,
    buyInLimit,
    blockedFlows: block === 'account' ? ['join'] : [],
    unblockedBy: 'support',
  });
}
