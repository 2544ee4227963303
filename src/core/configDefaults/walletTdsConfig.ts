/*
 * Gathers the TDS texts, switches and table layouts into one object, in which every `shouldShow`
 * starts as false. `blockModal` and `policyDetails` build the entries that differ only in wording.
 * The three breakdown tables spread the shared `yearRows` and then add or override rows; each key
 * in a table's `order` has a row of the same name in that table. All of this is evaluated while
 * the module loads, so a constant has to stand above the calls and tables that use it, or loading
 * throws. The `%s` in a text is not filled in here.
 */
import type { TdsBreakdownSection, WalletTdsConfig } from '@/platform';
import { S3_URL, TDS_POLICY_URL } from '../environment';

/**
 * Shared by the three dialogs from `blockModal` and by `withdrawTDSUpdateModal`, so a new wording
 * has to suit all four.
 */
const videoText = 'Learn how TDS calculation changes every year on 1st Apr.';
/**
 * The "pre" texts of both `tdsInfoBox` and `lobbyModal` use this, so the wallet and the lobby
 * announce the deduction in the same words.
 */
const taxableOn31March =
  'As per Govt. of India TDS is applicable on taxable net winnings in your account balance on 31st March Midnight';

/** The dialog for an activity that is paused while tax is deducted at the end of the tax year (31 March). */
const blockModal = (title: string, activity: string) => ({
  shouldShow: false,
  title,
  description: [
    'We will be carrying out year end TDS deduction activity for FY 2023-2024.',
    `${activity} will resume in next %s`,
  ],
  descriptionListReplaceText: '15 mins',
  showVideo: false,
  videoText,
  imageUrl: `${S3_URL}settings/tdsPause.webp`,
});

/**
 * Called once per language, with only the title and the lines translated; the picture and the link
 * are the same for each. The results are stored under capitalised names such as `Telugu`, whereas
 * `videoCommsConfig` uses `telugu`, so a key of one doesn't find an entry in the other.
 */
const policyDetails = (title: string, info: string[]) => ({
  thumbnail: `${S3_URL}settings/tdsVideo.webp`,
  /** Currently unused: the app plays the video from its list of explainer videos. */
  videoUrl: TDS_POLICY_URL,
  title,
  info,
});

/**
 * The footnote for the asterisk in the title "Account balance*". All three tables have that row,
 * the refund table as `yearEndBalance`, so all three carry this text.
 */
const ACCOUNT_BALANCE = '*Account balance = Player Game Balance + Withdrawal Balance + amount on active tables.';
/**
 * Belongs to the double asterisk in the titles of `tdsToBeDeducted` and `tdsDeducted`. The refund
 * table has no such mark in its titles and therefore leaves this footnote out.
 */
const ROUNDED_OFF = '** TDS has been rounded off to the nearest rupee.';

/** The rows that the tables below share. `formula` is a row's letter, or how it is calculated from others. */
const yearRows = {
  totalWithdrawals: { title: 'Total withdrawals', subtitle: 'From 1 Apr to 31 Mar', formula: 'A' },
  currentBalance: { title: 'Account balance*', subtitle: 'On 31 Mar at 23:59', formula: 'B' },
  totalDeposits: { title: 'Total deposits', subtitle: 'From 1 Apr to 31 Mar', formula: 'C' },
  startYearBalance: {
    title: 'Year starting balance',
    subtitle: 'On 1 Apr',
    formula: 'D',
    dividerDown: true,
  },
  netWinnings: { title: 'Net winnings', formula: 'A+B-C-D', dividerDown: true },
  totalTdsLiability: { title: 'Total TDS', subtitle: '30% of net winnings', formula: 'E' },
  tdsAlreadyPaid: { title: 'TDS already paid', subtitle: 'On withdrawals of the year', formula: 'F' },
};
/**
 * Stays outside `yearRows` because only the tables for after the deduction have it. The formula
 * takes off what was still owed, E-F, from the balance B. With A = 20000, B = 10000, C = 12000 and
 * D = 3000, net winnings are 15000 and E is 4500. If F = 3000 was already paid, 1500 is deducted
 * and the next year starts with 10000 - 4500 + 3000 = 8500. The letters refer to the rows in
 * `yearRows`, so changing a letter there means changing it here and in the other formulas.
 */
const nextYearStartBalance = {
  title: 'Starting balance of the next year',
  subtitle: 'Account balance after TDS',
  subtitle1: 'No TDS on withdrawals up to this amount in the next year',
  formula: 'B-E+F',
  bold: true,
  bgColor: '#3C2799',
};
const HOW_IT_IS_CALCULATED = 'How is TDS calculated?';

// Below, "pre" is shown before the deduction at the end of the year, "post" after it, and "refund" if too much was
// paid.

const pre: TdsBreakdownSection = {
  title: 'TDS at the end of the year',
  subtitle: HOW_IT_IS_CALCULATED,
  desc: 'This is what your year end TDS would be if the year ended now.',
  topInfo: 'Withdrawals and deposits until 31 March, 23:59 change these amounts.',
  bottomText: ACCOUNT_BALANCE,
  bottomText1: ROUNDED_OFF,
  order: [
    'totalWithdrawals',
    'currentBalance',
    'totalDeposits',
    'startYearBalance',
    'netWinnings',
    'totalTdsLiability',
    'tdsAlreadyPaid',
    'tdsToBeDeducted',
  ],
  ...yearRows,
  currentBalance: { ...yearRows.currentBalance, subtitle: 'As of now' },
  tdsToBeDeducted: { title: 'TDS to be deducted**', subtitle: 'On 31 Mar at 23:59', formula: 'E-F', bold: true },
};

/**
 * Takes `yearRows` unchanged, so the balance keeps its subtitle "On 31 Mar at 23:59". In `pre`,
 * the override "As of now" follows the spread, because a later key wins; placed before the spread,
 * it would be lost. The deduction is in the past here, so the row is called `tdsDeducted` instead
 * of `tdsToBeDeducted`.
 */
const post: TdsBreakdownSection = {
  title: 'TDS deducted for the year',
  subtitle: HOW_IT_IS_CALCULATED,
  desc: "As per the Govt. of India's TDS policy, TDS was deducted from your balance on 31 March, 23:59.",
  bottomText: ACCOUNT_BALANCE,
  bottomText1: ROUNDED_OFF,
  order: [
    'totalWithdrawals',
    'currentBalance',
    'totalDeposits',
    'startYearBalance',
    'netWinnings',
    'totalTdsLiability',
    'tdsAlreadyPaid',
    'tdsDeducted',
    'nextYearStartBalance',
  ],
  ...yearRows,
  tdsDeducted: { title: 'TDS deducted**', subtitle: 'On 31 Mar at 23:59', formula: 'E-F', bold: true },
  nextYearStartBalance,
};

/**
 * Applies when F is greater than E: with 4500 due and 5000 already paid, 500 is left to claim. The
 * spread also brings in `currentBalance`, but `order` names `yearEndBalance` in its place, so the
 * balance is listed once. The `refund` row has no formula, unlike the other rows of this table.
 */
const refund: TdsBreakdownSection = {
  title: 'TDS refund for the year',
  subtitle: HOW_IT_IS_CALCULATED,
  desc: 'More TDS was paid during the year than is due. You can claim the rest while filing your income tax return.',
  bottomText: ACCOUNT_BALANCE,
  order: [
    'totalWithdrawals',
    'yearEndBalance',
    'totalDeposits',
    'startYearBalance',
    'netWinnings',
    'totalTdsLiability',
    'tdsAlreadyPaid',
    'tdsDeducted',
    'refund',
    'nextYearStartBalance',
  ],
  ...yearRows,
  // The same row under another name: the server sends the balance under both.
  yearEndBalance: yearRows.currentBalance,
  tdsDeducted: { title: 'TDS deducted', subtitle: 'On 31 Mar at 23:59', formula: 'E-F', dividerDown: true },
  refund: {
    title: 'TDS refund/adjustment',
    subtitle: 'Claim during ITR filing from Income Tax Department',
    medium: true,
    valueColor: '#01C981',
  },
  nextYearStartBalance,
};

/** Texts about the tax on winnings (TDS) in the wallet and the lobby. Most are off until the server turns them on. */
export const walletTdsConfig: WalletTdsConfig = {
  addCashBlockModal: blockModal('Add Cash paused', 'Add Cash'),
  gameBlockModal: blockModal('Game paused', 'Game play'),
  withdrawBlockModal: blockModal('Withdrawal paused', 'Withdrawal'),
  withdrawTDSUpdateModal: {
    shouldShow: false,
    title: 'Important TDS update',
    description: 'All deposits and withdrawals made after 31st March 2024, midnight, will be counted for FY 2024-25.',
    showVideo: false,
    videoText,
  },
  tdsInfoBox: {
    shouldShow: false,
    pre: { title: 'TDS update as per Govt. of India', desc: taxableOn31March },
    post: {
      title: 'TDS deducted',
      desc: "As per the Govt. of India's TDS policy, TDS has been deducted on March 31st Midnight for the FY 2023-24.",
    },
    refund: { title: 'TDS adjustment/refund', desc: 'Claim during ITR filing from Income Tax Department.' },
  },
  lobbyModal: {
    /** The notice "pre" is repeated after this many days. */
    interval: 1,
    pre: { shouldShow: false, title: 'Important TDS update', desc: taxableOn31March },
    post: {
      shouldShow: false,
      title: 'Starting balance for FY 2024-25  ₹%s',
      desc: 'TDS will not be applied on the withdrawals of this amount in FY 2024-25',
    },
    refund: {
      shouldShow: false,
      title: "As per Govt. of India's TDS policy you may be eligible for ₹%s tds refund/adjustments.",
    },
  },
  videoBanner: { shouldShow: false, title: 'Learn how TDS is calculated every year.' },
  rewardInfo: { title: 'Congratulations!', subtitle: 'You’ve got year end reward' },
  showTdsPolicyDetailsVideo: false,
  tdsPolicyDetails: {
    English: policyDetails('TDS policy in short', [
      '30% TDS is applicable on your net winnings of a financial year.',
      'TDS is deducted when you withdraw, and on the rest of your net winnings at the end of the year.',
      'Read the full TDS policy here.',
    ]),
    Telugu: policyDetails('టీడీఎస్ విధానం క్లుప్తంగా', [
      'ఆర్థిక సంవత్సరంలో మీ నికర గెలుపులపై 30% టీడీఎస్ వర్తిస్తుంది.',
      'మీరు విత్‌డ్రా చేసినప్పుడు, మిగిలిన నికర గెలుపులపై సంవత్సరం చివరలో టీడీఎస్ తీసివేయబడుతుంది.',
      'పూర్తి టీడీఎస్ విధానాన్ని యాప్‌లోని టీడీఎస్ పాలసీ పేజీలో చదవండి.',
    ]),
    Hindi: policyDetails('टीडीएस नीति संक्षेप में', [
      'वित्तीय वर्ष की आपकी शुद्ध जीत पर 30% टीडीएस लागू होता है।',
      'टीडीएस आपकी निकासी पर, और बची हुई शुद्ध जीत पर साल के अंत में काटा जाता है।',
      'पूरी टीडीएस नीति ऐप के टीडीएस पॉलिसी पेज पर पढ़ें।',
    ]),
    Tamil: policyDetails('டிடிஎஸ் கொள்கை சுருக்கமாக', [
      'நிதியாண்டில் உங்கள் நிகர வெற்றித் தொகைக்கு 30% டிடிஎஸ் பொருந்தும்.',
      'நீங்கள் பணம் எடுக்கும்போதும், மீதமுள்ள நிகர வெற்றிக்கு ஆண்டு முடிவிலும் டிடிஎஸ் பிடிக்கப்படும்.',
      'முழு டிடிஎஸ் கொள்கையையும் செயலியின் டிடிஎஸ் கொள்கைப் பக்கத்தில் படிக்கவும்.',
    ]),
  },
  tdsBreakdown: { pre, post, refund },
};
