import type { controlOf } from './control';

/**
 * Each reason that forbids a player to join paid games, with words that the player then reads, from the app or from the
 * server. Every way into a paid game must show them, and must not ask for money first.
 */
export const PAID_GAME_BLOCKS = [
  ['place', 'not allowed in your state'],
  ['tax', 'paused'],
  ['account', 'Your account cannot join paid games'],
  ['limit', 'Please complete your KYC to play on'],
] as const;

type PaidGameBlock = (typeof PAID_GAME_BLOCKS)[number][0];

/**
 * Forbids a player to join paid games for this reason only, or without one allows them again. If the app has loaded that
 * tax is due (`stage` of `setTax`), it explains a pause for tax in a dialog, otherwise in a message.
 */
export async function blockPaidGames(
  { run }: ReturnType<typeof controlOf>,
  userId: number,
  block?: PaidGameBlock,
): Promise<void> {
  await run('setLocation', { userId, state: block === 'place' ? 'Assam' : undefined });
  await run('setTax', { userId, isBlocked: block === 'tax' });
  // Until KYC is done, players may pay only a limited total in entry fees.
  const buyInLimit = block === 'limit' ? 0 : 10_000;
  await run('setUser', {
    userId,
    buyInLimit,
    blockedFlows: block === 'account' ? ['join'] : [],
    unblockedBy: 'support',
  });
}
