import type { RestPayload } from '@/protocol/lobbyRest';
import { BATTLE_RESULT_TYPE, UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { TEMPLATES, type Template } from '@/server/matchmaking/templateList';
import { WITHDRAWAL } from '../ledger/reasons';
import { LIMITS } from '../withdrawals/withdrawalLimits';
import type { World } from '../world';
import { type TileInit, tileFor } from './tiles';

/**
 * Whether a battle can be offered as the more expensive one. A tap on it starts the search at once, so battles that
 * first need a confirmation or a wait are left out. So are prizes in credits, and battles that only simulate a broken
 * connection.
 */
const startsAtOnce = ({ contest, hours, brokenConnection, paysCredits, confirmsCredits, hasGuests }: Template) =>
  hasGuests && !contest && !hours && !brokenConnection && !paysCredits && !confirmsCredits;

/**
 * Returns the battles that the app suggests after a match: the same one, even if it doesn't start at once, and the
 * next more expensive one that does. A ₹10 battle takes the place of the same one after a tournament, after a contest
 * search that found no players, and after a pooling contest, whose search can last for minutes and can't be cancelled.
 */
export function offersFor(world: World, userId: number, request: RestPayload<'UpsellRequest'>, isFreeApp: boolean) {
  const { templates, ledger, searches } = world;
  const played = templates.find(request.templateId);
  const hasFoundNobody = request.upsellEventType === UPSELL_EVENT_TYPE.SEARCH_TIMEOUT;
  const cashDuels = templates
    .all()
    .filter((template) => startsAtOnce(template) && template.fee > 0 && template.players === 2)
    .sort((a, b) => a.fee - b.fee);
  const moreExpensive = cashDuels.find(({ fee }) => fee > (played?.fee ?? 0));
  const same = hasFoundNobody || played?.gathering ? undefined : played;
  const candidates = [same ?? templates.find(TEMPLATES.duel10.id), moreExpensive];
  const offered = candidates
    .filter((template) => template !== undefined)
    .filter((template) => (!isFreeApp || template.fee === 0) && !searches.closedReason(userId, template));
  const hasWon = request.resultType === BATTLE_RESULT_TYPE.WIN && request.winAmount > 0;
  const hasNeverWithdrawn = !ledger.history(userId).some(({ reason }) => reason === WITHDRAWAL);
  // The app then offers to withdraw the prize.
  const firstWithdrawalAllowed = hasWon && hasNeverWithdrawn && ledger.balances(userId).winnings >= LIMITS.min;
  const tiles = [...new Set(offered)].map((template, index) => asOffer(tileFor(world, template, userId), index));
  // Next to the withdrawal offer, the app shows only the last tile. That should be the battle the player has just won.
  return { battleTileList: firstWithdrawalAllowed ? tiles.reverse() : tiles, firstWithdrawalAllowed };
}

const asOffer = (tile: TileInit, index: number): TileInit => ({
  ...tile,
  upsellType: index === 0 ? 'GREEN' : 'YELLOW',
  upsellText: tile.entryValue ? `Play for ₹${tile.entryValue}` : 'Play for free',
});
