import type { ControlCommands } from '../control/contract';
import type { Feature } from '../Feature';
import { KYC } from './accounts';

/** A `/control` command and its parameters. The new player's `userId` is added when it runs. */
type Command = {
  [N in keyof ControlCommands]: [name: N, command: Omit<ControlCommands[N], 'userId'>];
}[keyof ControlCommands];

const WINNINGS: Command = ['postMoney', { balanceType: 'winnings', rupees: 5_000, reason: 'Winnings' }];
const VERIFIED: Command = ['setUser', { kycStatusCode: KYC.verified, addressState: 'Karnataka' }];

/** Mobile numbers whose players start with a history (/sms lists them). All others belong to first-time players. */
export const TEST_PLAYERS: Record<string, { story: string; commands: Command[] }> = {
  '9000000001': { story: 'has paid by UPI ID before', commands: [['addDeposit', { rupees: 200 }]] },
  '9000000002': {
    story: 'has paid with a saved card before',
    commands: [['addDeposit', { rupees: 500, with: 'card' }]],
  },
  '9000000003': {
    story: 'has a card, a bank and a linked Paytm wallet with ₹200',
    commands: [
      ['addDeposit', { rupees: 100, with: 'card' }],
      ['addDeposit', { rupees: 100, with: 'bank' }],
      ['linkWallet', { rupees: 200 }],
    ],
  },
  '9000000004': {
    story: 'needs KYC to add ₹8,000 or more',
    // Without KYC, all deposits together must stay below ₹10,000.
    commands: [['addDeposit', { rupees: 2_000 }]],
  },
  '9000000005': {
    story: 'is blocked until KYC is done',
    commands: [['setUser', { blockedFlows: ['join', 'deposit', 'withdraw'], unblockedBy: 'kyc' }]],
  },
  '9000000006': {
    story: 'is blocked until a payment is proved',
    commands: [['setUser', { blockedFlows: ['join', 'deposit', 'withdraw'], unblockedBy: 'paymentProof' }]],
  },
  '9000000007': { story: 'belongs to the staff', commands: [['setUser', { isInternal: true }]] },
  '9000000008': {
    story: 'has to wait while the tax of the year is deducted',
    commands: [WINNINGS, ['setTax', { stage: 'due', isBlocked: true }]],
  },
  '9000000009': {
    story: 'can withdraw ₹5,000: KYC done, accounts verified, TDS due above ₹500',
    commands: [VERIFIED, WINNINGS, ['givePayoutAccounts', {}]],
  },
  '9000000010': { story: 'has TDS to come at the end of the year', commands: [WINNINGS, ['setTax', { stage: 'due' }]] },
  '9000000011': {
    // The app doesn't ask users who have just signed up.
    story: 'has two changed policies to agree to, from the second start on',
    commands: [['updatePolicies', {}]],
  },
  '9000000012': {
    story: 'has played games of every kind',
    commands: [
      ['addGames', { fee: { deposit: 10 }, prize: { winnings: 18 } }],
      ['addGames', { fee: { deposit: 50 } }],
      ['addGames', { prize: { discountCredit: 2 } }],
      ['addGames', { fee: { deposit: 30, discountCredit: 10 }, prize: { winnings: 72 } }],
      ['postMoney', { balanceType: 'bonus', rupees: 3, reason: 'Bonus' }],
      ['addGames', { fee: { deposit: 47, bonus: 3 }, prize: { winnings: 90 } }],
      ['addGames', { kind: 'tournament', fee: { deposit: 20 } }],
      ['addGames', { times: 20, fee: { deposit: 5 }, prize: { winnings: 9 } }],
    ],
  },
  '9000000013': {
    story: 'has brought friends who are at different points of their journey',
    commands: [
      // The journeys of the first two friends are over.
      ['bringFriend', { playedRupees: 150, daysAgo: 40 }],
      ['bringFriend', { daysAgo: 45 }],
      ['bringFriend', { playedRupees: 120, daysAgo: 3 }],
      ['bringFriend', {}],
    ],
  },
  '9000000014': {
    story: 'sees the moving tile with stories in the lobby',
    commands: [['setUser', { segment: 'STORIES' }]],
  },
  '9000000015': {
    story: 'is an affiliate with followers who play, and 25 settled fantasy matches',
    commands: [
      ['setAffiliate', { status: 'ACCEPTED' }],
      ['bringFriend', { playedRupees: 150 }],
      ['bringFriend', { playedRupees: 1_000 }],
      ['bringFriend', {}],
      ['addMatches', { closed: 25, open: 3 }],
    ],
  },
  '9000000016': {
    story: 'is an affiliate whom support has disabled',
    commands: [
      ['setAffiliate', { status: 'ACCEPTED' }],
      ['bringFriend', { playedRupees: 50 }],
      ['setAffiliate', { status: 'DISABLED' }],
    ],
  },
  '9000000019': {
    story: 'has moved money in every way for three months, and long ago',
    commands: [
      VERIFIED,
      ['setUser', { email: 'asha@mail.in', isEmailVerified: true }],
      ['givePayoutAccounts', {}],
      ['giveHistory', {}],
    ],
  },
};

/** Gives these players their history, so that you can see rare screens by just signing in. */
export const testPlayers: Feature = ({ accounts, control }) => {
  accounts.onCreated(({ userId, mobile }) => {
    for (const [name, command] of TEST_PLAYERS[mobile]?.commands ?? []) control.run(name, { ...command, userId });
  });
};
