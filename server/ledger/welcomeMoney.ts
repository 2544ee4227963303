/*
 * Gives new accounts their starting money and a short past, and lets a control message post
 * further money. Amounts are in rupees here and become paise just before posting. Ledger entries
 * and finished games of the same event share a reference, so both sides must take it from the same
 * constant or function.
 */
import type { Feature } from '../Feature';
import { PAST_TOURNAMENTS, tournamentReference } from '../tournament/pastTournaments';
import { type BalanceType, inPaise, type Ledger, type NewEntry } from './ledger';
import {
  BATTLE_ENTRY,
  BATTLE_WON,
  CASH_ADDED,
  DISCOUNT_CREDITS,
  TOURNAMENT_ENTRY,
  TOURNAMENT_REFUND,
  TOURNAMENT_WON,
  WELCOME_BONUS,
} from './reasons';

/** An invented battle, which every account has won at the start. */
export const PRACTICE_BATTLE = { reference: 'practice', tableId: '700000', name: '4 min' };

/**
 * The order matters: the 500 must precede the fees, because the ledger refuses a posting that
 * overdraws. Deposits end at 500 - 10 = 490 rupees, as the cancelled tournament's fee comes back.
 */
const FIRST_ENTRIES: [balanceType: BalanceType, rupees: number, reason: string, reference: string][] = [
  ['instantCash', 25, 'Sign-up reward', 'welcome'],
  ['discountCredit', 25, DISCOUNT_CREDITS, 'welcome'],
  ['discountCredit', PAST_TOURNAMENTS.won.won, TOURNAMENT_WON, tournamentReference(PAST_TOURNAMENTS.won.id)],
  ['deposit', 500, CASH_ADDED, 'welcome'],
  ['deposit', -PAST_TOURNAMENTS.cancelled.fee, TOURNAMENT_ENTRY, tournamentReference(PAST_TOURNAMENTS.cancelled.id)],
  ['deposit', PAST_TOURNAMENTS.cancelled.fee, TOURNAMENT_REFUND, tournamentReference(PAST_TOURNAMENTS.cancelled.id)],
  ['deposit', -10, BATTLE_ENTRY, PRACTICE_BATTLE.reference],
  ['winnings', 18, BATTLE_WON, PRACTICE_BATTLE.reference],
];

/** Gives the welcome bonus of the classic wallet, once per user. */
export function giveWelcomeBonus(ledger: Ledger, userId: number) {
  // Looks at the history and not at the balance, so a user who has spent the bonus gets no second
  // one.
  if (ledger.history(userId).some(({ reason }) => reason === WELCOME_BONUS)) return;
  ledger.post({ userId, balanceType: 'bonus', paise: inPaise(100), reason: WELCOME_BONUS, reference: 'welcome' });
}

/** Gives every new player money to play with, and past games for the history. */
export const welcomeMoney: Feature = ({ accounts, clock, control, finishedGames, ledger }) => {
  accounts.onCreated(({ userId }) => {
    const entries = FIRST_ENTRIES.map(
      ([balanceType, rupees, reason, reference]): NewEntry => ({
        userId,
        balanceType,
        paise: inPaise(rupees),
        reason,
        reference,
      }),
    );
    for (const entry of entries) ledger.post(entry);
    const pastGame = { userId, startedAt: clock.now(), hasWon: true };
    const { id, name } = PAST_TOURNAMENTS.won;
    const reference = tournamentReference(id);
    finishedGames.add({ ...pastGame, kind: 'tournament', reference, tableId: String(id), name });
    finishedGames.add({ ...pastGame, kind: 'battle', ...PRACTICE_BATTLE });
  });
  control.on('postMoney', ({ userId, balanceType, rupees, reason = 'Correction', times = 1, at }) => {
    const paise = inPaise(rupees);
    // Checks the whole series first. With 25 rupees, three postings of -10 would otherwise write
    // two rows before the third is refused.
    if (ledger.balances(userId)[balanceType] + paise * times < 0) return { posted: false };
    // Without `at`, the key must be absent: an undefined value would overwrite the clock time that
    // the ledger fills in.
    const entry = {
      userId,
      balanceType,
      paise,
      reason,
      reference: 'control',
      ...(at && { at: new Date(at).getTime() }),
    };
    // Posted one by one, so that each gets its own row in the transaction history.
    return { posted: Array.from({ length: times }, () => ledger.post(entry)).every(Boolean) };
  });
};
