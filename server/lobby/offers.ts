import type { RestPayload } from '@/protocol/lobbyRest';
import { BATTLE_RESULT_TYPE, GAME_TYPE, UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { TEMPLATES, type Template } from '@/server/matchmaking/templateList';
import { WITHDRAWAL } from '../ledger/reasons';
import { LIMITS } from '../withdrawals/withdrawalLimits';
import type { World } from '../world';
import { type TileInit, tileFor } from './tiles';

/**
 * Whether a battle can be offered instead of the last one. A tap on the offer starts the search at once, so battles
 * that first need a confirmation or a wait are left out. So are prizes in credits, and battles for tests, which the
 * player's lobby may not list.
 */
const startsAtOnce = ({ contest, hours, isForTests, paysCredits, confirmsCredits, hasGuests }: Template) =>
  hasGuests && !contest && !hours && !isForTests && !paysCredits && !confirmsCredits;

const { LOST, FOREFIET, AUTO_FORFEIT, KICKED_OUT } = BATTLE_RESULT_TYPE;
const LOSSES: readonly number[] = [LOST, FOREFIET, AUTO_FORFEIT, KICKED_OUT];

/** Add cash only accepts whole rupees, so it rounds the amount up as well. */
const textOf = ({ entryValue, isInsufficientFund, addCashRequired = 0 }: TileInit) => {
  if (!entryValue) return 'Play for free';
  if (isInsufficientFund) return `Add ₹${Math.ceil(addCashRequired)} & play for ₹${entryValue}`;
  return `Play for ₹${entryValue}`;
};

/** After a tournament, the first of these battles whose fee isn't higher counts as the battle that was played. */
const INSTEAD_OF_TOURNAMENTS = [TEMPLATES.duel10, TEMPLATES.duel5, TEMPLATES.free];

/**
 * Returns the battles that the app suggests after a match, from top to bottom. Regular players tap the bottom button
 * from memory, so it never costs more than what they have just played.
 *
 * | after …                                             | bottom button          | button above it         |
 * | --------------------------------------------------- | ---------------------- | ----------------------- |
 * | a battle                                            | the same battle        | the next more expensive |
 * | a tournament, a battle that is closed now, or a     | one that costs no more | the next more expensive |
 * | contest whose search found nobody or lasts minutes  |                        |                         |
 * | any lost match                                      | as above               | none                    |
 *
 * All have as many players as the last battle. A button is missing if there is no such battle, and the upper one also
 * if the bottom one is missing.
 */
export function offersFor(world: World, userId: number, request: RestPayload<'UpsellRequest'>, isFreeApp: boolean) {
  const { templates, ledger, searches, tournaments } = world;
  const isOpen = (template: Template) => (!isFreeApp || template.fee === 0) && !searches.closedReason(userId, template);
  const tournament = request.gameType === GAME_TYPE.TOURNAMENT ? tournaments.lastPlayedBy(userId) : undefined;
  const similarBattle = tournament && INSTEAD_OF_TOURNAMENTS.find(({ fee }) => fee <= tournament.plan.fee);
  const played = templates.find(similarBattle?.id ?? request.templateId);
  // The request may lack the last battle's id.
  const { fee, players } = played ?? TEMPLATES.duel10;
  const others = templates
    .all()
    .filter((template) => startsAtOnce(template) && template.players === players && isOpen(template));
  const hasFoundNobody = request.upsellEventType === UPSELL_EVENT_TYPE.SEARCH_TIMEOUT;
  const canRepeat = played && !hasFoundNobody && !played.gathering && isOpen(played);
  const bottom = canRepeat ? played : others.filter((other) => other.fee <= fee).sort((a, b) => b.fee - a.fee)[0];
  const moreExpensive = others.filter((other) => other.fee > fee).sort((a, b) => a.fee - b.fee)[0];
  const isMoreOffered = bottom && moreExpensive && !LOSSES.includes(request.resultType);

  const hasWon = request.resultType === BATTLE_RESULT_TYPE.WIN && request.winAmount > 0;
  const hasNeverWithdrawn = !ledger.history(userId).some(({ reason }) => reason === WITHDRAWAL);
  const offer = (template: Template, upsellType: 'GREEN' | 'OPAQUE') => {
    const tile = tileFor(world, template, userId);
    return { ...tile, upsellType, upsellText: textOf(tile) };
  };
  return {
    // Next to the offer to withdraw the prize, the app shows only the last of these.
    battleTileList: [
      ...(isMoreOffered ? [offer(moreExpensive, 'OPAQUE')] : []),
      ...(bottom ? [offer(bottom, 'GREEN')] : []),
    ],
    firstWithdrawalAllowed: hasWon && hasNeverWithdrawn && ledger.balances(userId).winnings >= LIMITS.min,
  };
}
