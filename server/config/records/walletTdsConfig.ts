import { financialYearOf, monthsBefore } from '../../indianTime';

/** Before the year-end tax is deducted, after it, and if too much was paid during the year. */
type Stage = 'pre' | 'post' | 'refund';

const HOW_IS_IT_CALCULATED = 'How is TDS calculated?';
const BALANCE_FOOTNOTE = '*Account balance = Player Game Balance + Withdrawal Balance + amount on active tables.';
const PAUSE_DURATION = '15 mins';

const FIRST_ROWS = [
  'totalWithdrawals',
  'currentBalance',
  'totalDeposits',
  'startYearBalance',
  'netWinnings',
  'totalTdsLiability',
  'tdsAlreadyPaid',
];
const LAST_ROWS: Record<Stage, string[]> = {
  pre: ['tdsToBeDeducted'],
  post: ['tdsDeducted', 'nextYearStartBalance'],
  refund: ['tdsDeducted', 'refund', 'nextYearStartBalance'],
};

/** The record "wallet_tds_config": texts about the tax that is deducted at the end of the financial year. */
export const walletTdsConfig = (now: number, origin: string) => {
  // In the first months after 31 March, the texts are about the year that has ended.
  const { from, to } = financialYearOf(monthsBefore(now, 6));
  const year = `FY ${from}-${to % 100}`;
  const nextYear = `FY ${to}-${(to + 1) % 100}`;
  const lastDay = 'On 31 Mar at 23:59';
  const taxableText =
    'As per Govt. of India TDS is applicable on taxable net winnings in your account balance on 31st March Midnight';
  const videoText = 'Learn how TDS calculation changes every year on 1st Apr.';

  /** The dialog that opens while money cannot move. The app replaces "%s" by the duration. */
  const blockModal = (title: string, pausedAction: string) => ({
    shouldShow: true,
    title,
    description: [
      `We are carrying out the year end TDS deduction for ${year}.`,
      `${pausedAction} will resume in next %s`,
    ],
    descriptionListReplaceText: PAUSE_DURATION,
    showVideo: false,
    videoText,
    imageUrl: `${origin}/files/settings/tdsPause.webp`,
  });

  // `formula` is a letter for the row, or how to calculate it from other rows' letters. The texts name no year, because
  // the screen can show an earlier one.
  const rows = {
    totalWithdrawals: { title: 'Total withdrawals', subtitle: 'From 1 Apr to 31 Mar', formula: 'A' },
    currentBalance: { title: 'Account balance*', subtitle: lastDay, formula: 'B' },
    totalDeposits: { title: 'Deposits credited', subtitle: 'From 1 Apr to 31 Mar', formula: 'C' },
    startYearBalance: {
      title: 'Year starting balance',
      subtitle: 'On 1 Apr',
      formula: 'D',
      dividerDown: true,
    },
    netWinnings: { title: 'Net winnings', formula: 'A+B-C-D', dividerDown: true },
    totalTdsLiability: { title: 'Total TDS', subtitle: '30% of net winnings', formula: 'E' },
    tdsAlreadyPaid: { title: 'TDS already paid', subtitle: 'On withdrawals of the year', formula: 'F' },
    tdsToBeDeducted: { title: 'TDS to be deducted', subtitle: lastDay, formula: 'E-F', bold: true },
    tdsDeducted: { title: 'TDS deducted', subtitle: lastDay, formula: 'E-F', bold: true },
    refund: {
      title: 'TDS refund/adjustment',
      subtitle: 'Claim during ITR filing',
      medium: true,
      valueColor: '#01C981',
    },
    nextYearStartBalance: {
      title: 'Starting balance of the next year',
      subtitle: 'Account balance after TDS',
      subtitle1: 'No TDS on withdrawals up to this amount in the next year',
      formula: 'B-E+F',
      bold: true,
      bgColor: '#3C2799',
    },
  };
  const calculation = (stage: Stage, title: string, desc: string) => ({
    ...rows,
    title,
    subtitle: HOW_IS_IT_CALCULATED,
    desc,
    bottomText: BALANCE_FOOTNOTE,
    order: [...FIRST_ROWS, ...LAST_ROWS[stage]],
  });

  return {
    addCashBlockModal: blockModal('Add Cash paused', 'Add Cash'),
    gameBlockModal: blockModal('Game paused', 'Game play'),
    withdrawBlockModal: blockModal('Withdrawal paused', 'Withdrawal'),
    withdrawTDSUpdateModal: {
      shouldShow: false,
      title: 'Important TDS update',
      description: `All deposits and withdrawals made after 31st March ${to}, midnight, will be counted for ${nextYear}.`,
      showVideo: false,
      videoText,
    },
    tdsInfoBox: {
      shouldShow: true,
      pre: { title: 'TDS update as per Govt. of India', desc: taxableText },
      post: { title: 'TDS deducted', desc: `TDS has been deducted for ${year}, as per the Govt. of India's policy.` },
      refund: { title: 'TDS adjustment/refund', desc: 'Claim during ITR filing from Income Tax Department.' },
    },
    lobbyModal: {
      /** Days until the notice of the first stage is repeated. */
      interval: 1,
      pre: { shouldShow: false, title: 'Important TDS update', desc: taxableText },
      post: {
        shouldShow: false,
        title: `Starting balance for ${nextYear}  ₹%s`,
        desc: `TDS will not be applied on the withdrawals of this amount in ${nextYear}`,
      },
      refund: { shouldShow: false, title: 'You may be eligible for ₹%s TDS refund/adjustments.' },
    },
    videoBanner: { shouldShow: true, title: 'Learn how TDS is calculated every year.' },
    rewardInfo: { title: 'Congratulations!', subtitle: 'You’ve got year end reward' },
    showTdsPolicyDetailsVideo: true,
    tdsPolicyDetails: {
      English: {
        thumbnail: `${origin}/files/settings/tdsVideo.webp`,
        videoUrl: `${origin}/app/tds-policy`,
        title: 'TDS policy in short',
        info: [
          '30% TDS is applicable on your net winnings of a financial year.',
          'TDS is deducted when you withdraw, and on the rest of your net winnings at the end of the year.',
        ],
      },
    },
    tdsBreakdown: {
      pre: calculation(
        'pre',
        'TDS at the end of the year',
        'This is what your year end TDS would be if the year ended now.',
      ),
      post: calculation('post', 'TDS deducted for the year', 'TDS was deducted from your balance on 31 March, 23:59.'),
      refund: {
        ...calculation('refund', 'TDS refund for the year', 'More TDS was paid during the year than is due.'),
        // The tax office pays the refund, so the balance stays the same, and the usual formulas don't apply.
        tdsDeducted: { ...rows.tdsDeducted, formula: undefined },
        nextYearStartBalance: { ...rows.nextYearStartBalance, formula: undefined },
      },
    },
  };
};
