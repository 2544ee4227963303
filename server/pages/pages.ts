import { GST_PERCENT, taxableOf } from '../ledger/gst';
import { formatAmount } from '../ledger/ledger';
import { statesWithout } from '../location/locationBlock';
import { creditRules, REFERRAL_DAYS } from '../referral/rules';
import { SUPPORT_EMAIL } from '../supportEmail';
import { LIMITS, WITHOUT_KYC } from '../withdrawals/withdrawalLimits';
import type { WebPage } from './WebPage';

/** In paise. The deposit in the example of the GST page. */
const DEPOSIT = 100_00;

const terms: WebPage = {
  title: 'Terms and Conditions',
  intro: 'By playing on Zave Quorvane you agree to these terms. They are short on purpose: please read them.',
  offersApp: true,
  sections: [
    {
      heading: 'Who can play',
      list: [
        'You must be 18 or older.',
        'One person may hold one account, in their own name and on their own mobile number.',
      ],
    },
    {
      heading: 'Playing for cash',
      isForCash: true,
      text: [
        `Cash games are not offered in ${statesWithout('casual')}, nor outside India.`,
        'Zave is a game of skill. The Buy-In and the prizes of a battle are shown before you join, and the Buy-In is taken from your wallet when the battle starts.',
        'If no opponent is found, no Buy-In is taken.',
      ],
    },
    {
      heading: 'Your money',
      isForCash: true,
      list: [
        `Deposits are for playing and cannot be withdrawn. Winnings can be withdrawn from ${formatAmount(LIMITS.min)}, once a day, but not from abroad, nor from ${statesWithout('withdraw')}.`,
        `Without KYC, you can withdraw ${WITHOUT_KYC.count} times, and up to ${formatAmount(WITHOUT_KYC.amount)} in total.`,
        'Bonus and Discount Credits reduce the Buy-In of games that accept them, and cannot be withdrawn.',
        'Taxes are deducted as the law asks; see the TDS and GST pages.',
      ],
    },
    {
      heading: 'Fair play',
      text: [
        'If you leave a running battle or lose your connection for good, the battle counts as lost.',
        'Playing together against others, using more than one account or letting a program play for you ends your account. The Fair Play Policy has the details.',
      ],
    },
    {
      heading: 'Changes',
      text: ['When these terms change, the app tells you and asks for your consent before your next battle.'],
    },
    {
      heading: 'What others have made',
      text: ['The licences of the libraries, fonts and pictures in this app are at /licences.txt.'],
    },
  ],
};

const privacy: WebPage = {
  title: 'Privacy Policy',
  intro: 'What we know about you, why, and who else sees it.',
  offersApp: true,
  sections: [
    {
      heading: 'What we collect',
      list: [
        'Your mobile number, to sign you in, and your display name, which opponents see.',
        'How the app works on your phone, so that we can mend it.',
        'What you do in the app and on which phone, so that we can improve it and send you offers. The services that do this for us also get your mobile number and e-mail address.',
      ],
    },
    {
      heading: 'When you play for cash',
      isForCash: true,
      list: [
        'If you joined with a friend’s code, that friend sees your mobile number, and how much you have played for.',
        'We ask for your location while you use the app, because cash games are not offered everywhere.',
        'We ask for identity and bank details when you complete your KYC or withdraw.',
        'Banks and payment services get what a payment needs.',
        'Game and payment records are kept for as long as tax law asks.',
      ],
    },
    {
      heading: 'Who sees it',
      text: ['Authorities get what the law asks for. We never sell your data.'],
    },
    {
      heading: 'How long we keep it',
      text: ['What no law asks us to keep goes when you close your account.'],
    },
    {
      heading: 'Your choices',
      text: [`Write to ${SUPPORT_EMAIL} for a copy of your data, a correction, or to close your account, at any time.`],
    },
  ],
};

const fairPlay: WebPage = {
  title: 'Fair Play Policy',
  intro: 'Everybody on Zave Quorvane plays by the same rules and with the same dice.',
  offersApp: true,
  sections: [
    {
      heading: 'What we promise',
      list: [
        'The dice come from the server’s secure random source. Neither you nor we can know the next roll.',
        'The server decides every move, so nobody can change a game on their phone.',
      ],
    },
    {
      heading: 'What is not allowed',
      list: [
        'Playing with a friend against the others at a table.',
        'More than one account, or playing on somebody else’s.',
        'Programs that play or advise, and changed versions of the app.',
      ],
    },
    {
      heading: 'What happens then',
      text: ['Who plays unfairly loses the winnings made that way, and the account.'],
    },
  ],
};

const tds: WebPage = {
  title: 'TDS Policy',
  intro: 'TDS is income tax that we have to deduct from your winnings and pay to the government in your name.',
  offersApp: true,
  sections: [
    {
      heading: 'How much',
      text: ['30% of your net winnings in a financial year (1 April to 31 March).'],
    },
    {
      heading: 'How net winnings are counted',
      text: [
        'All your withdrawals, plus your balance at the end of the year, less your deposits, less your balance at the start of the year.',
        'Discount Credits count neither as a deposit nor as balance.',
      ],
    },
    {
      heading: 'When it is deducted',
      list: [
        'When you withdraw, if you have net winnings at that time.',
        'On 31 March at midnight, from the rest of your net winnings.',
      ],
    },
    {
      heading: 'An example',
      text: [
        'You deposited ₹1,000, not counting GST, and withdraw ₹1,500. Your net winnings are ₹500, so the TDS is ₹150 and ₹1,350 reach your bank.',
      ],
    },
    {
      heading: 'Getting it back',
      text: [
        'TDS certificates are issued every quarter. If you paid too much, claim it while filing your income tax return.',
      ],
    },
  ],
};

const gst: WebPage = {
  title: 'GST Policy',
  intro: `The government charges ${GST_PERCENT}% GST on every deposit for online games. You get the same amount from us in Discount Credits, which pay a part of Buy-Ins.`,
  offersApp: true,
  sections: [
    {
      id: 'calculation',
      heading: 'How GST is calculated',
      text: [
        `GST is included in what you pay. When you add ${formatAmount(DEPOSIT)}, ${formatAmount(taxableOf(DEPOSIT))} go to your Player Game Balance and ${formatAmount(DEPOSIT - taxableOf(DEPOSIT))} to the government.`,
      ],
    },
    {
      id: 'discount-credits',
      heading: 'What are Discount Credits?',
      text: [
        `For the GST you paid, you get the same amount in Discount Credits. They pay a part of Buy-Ins, so when you add ${formatAmount(DEPOSIT)}, you can join a battle for ${formatAmount(DEPOSIT)}.`,
      ],
    },
    {
      id: 'winnings',
      heading: 'Is there GST on winnings?',
      text: ['No. There is no GST on winnings or on withdrawals.'],
    },
  ],
};

const responsibleGaming: WebPage = {
  title: 'Responsible Gaming',
  intro: 'Zave is for fun. Play with money that you can do without, and stop while it is still fun.',
  offersApp: true,
  sections: [
    {
      heading: 'Set your own limits',
      list: [
        'Add cash limit: a day’s or a month’s highest total. The app tells you when you have exceeded it.',
        'Time limit: 2, 4, 6 or 8 hours a day. The app tells you when it is reached.',
      ],
    },
    {
      heading: 'Signs that a break would help',
      list: [
        'You play to win back what you lost.',
        'You borrow money to play, or hide how much you play.',
        'Sleep, work or family come second.',
      ],
    },
    {
      heading: 'Need a hand?',
      text: [
        'Write to our support team. We can pause your account for as long as you like. Talk to somebody you trust as well.',
      ],
    },
  ],
};

const faqs: WebPage = {
  title: 'FAQs',
  offersApp: true,
  sections: [
    {
      heading: 'How do I add cash?',
      isForCash: true,
      text: ['Open My Wallet and tap Add Cash. You can pay by UPI, card, wallet or net banking.'],
    },
    {
      heading: 'How do I withdraw my winnings?',
      isForCash: true,
      text: [
        'Tap Withdraw in My Wallet, and choose a UPI ID or a bank account. Most withdrawals reach your bank within a minute.',
      ],
    },
    {
      heading: 'What if my connection drops during a battle?',
      text: [
        'Open the app again: it takes you back to your battle. Your extra time runs meanwhile; when it is used up, moves are missed.',
      ],
    },
    {
      heading: 'Why does the app want my location?',
      isForCash: true,
      text: ['Cash games are not offered everywhere. We have to check where you are before you play.'],
    },
    {
      heading: 'Nobody joined my battle. Is my money lost?',
      isForCash: true,
      text: ['No. The Buy-In is only taken once all players are found.'],
    },
    {
      heading: 'How do referrals work?',
      isForCash: true,
      text: [
        `Share your code. You both earn a reward once your friend has spent ₹${creditRules[0]?.target} on cash games, without bonus and Extra Cash, within ${REFERRAL_DAYS} days of joining.`,
      ],
    },
  ],
};

const help: WebPage = {
  title: 'How to Play',
  intro: 'Bring your four pawns round the board and home, and have the most points when the clock ends.',
  sections: [
    {
      // The app links to this section.
      id: 'watchvideo',
      heading: 'Your turn',
      list: [
        'Tap the die, then a pawn. The pawn moves by exactly that number.',
        'A six, a capture and a pawn that reaches home each give you another turn, but never two at once.',
        'Three sixes in a row: the third one moves nothing.',
      ],
    },
    {
      heading: 'Captures',
      text: [
        'Land on an opponent’s pawn to send it back to its start: it loses its points, and you gain 20. Pawns on cells with a star are safe, and so are pawns that share a cell.',
      ],
    },
    {
      heading: 'Points',
      list: ['1 for each step', '20 for a capture', '50 for a pawn that reaches home'],
    },
    {
      heading: 'Time',
      text: [
        'You have 15 seconds a turn, and 30 more for the whole match. After three missed moves you are out of the game.',
      ],
    },
    {
      heading: 'The end',
      list: [
        'When the clock ends, everybody finishes with the same number of turns.',
        'A player whose four pawns are home ends the match at once.',
        'The most points win. In a battle, players with equal points share the prize.',
      ],
    },
  ],
};

const rngCertificate: WebPage = {
  title: 'RNG Certificate',
  intro: 'The dice of Zave Quorvane come from the server’s secure random source.',
  sections: [
    {
      heading: 'What this means',
      list: [
        'Each number comes up equally often.',
        'No roll depends on the rolls before it, on the player or on the Buy-In.',
        'The next roll cannot be predicted.',
      ],
    },
  ],
};

const getApp: WebPage = {
  title: 'Get Zave Quorvane',
  intro: 'Win real cash, withdraw in minutes.',
  sections: [
    {
      heading: 'Play right here',
      text: [
        'This server plays every service of the app, so there is nothing to download: open its start page and play.',
      ],
    },
  ],
};

const missionOffer: WebPage = {
  title: 'Month of missions',
  intro: 'This month there is something to earn each day.',
  sections: [
    {
      heading: 'How it works',
      list: [
        'Open your missions: they say what to do, and until when.',
        'Do what a mission asks, and watch its bar grow.',
        'Claim your reward. It is in your wallet at once.',
      ],
    },
    { heading: 'Good to know', text: ['Each reward can be claimed once, before its mission ends.'] },
  ],
};

/** Some pages have two paths, because screens and editions link to different ones. */
export const pages: Record<string, WebPage> = {
  '/app/terms-and-conditions': terms,
  '/terms-and-conditions': terms,
  '/app/privacy-policy': privacy,
  '/privacy-policy': privacy,
  '/app/fair-play-policy': fairPlay,
  '/app/tds-policy': tds,
  '/gst-policy': gst,
  '/app/responsible-gaming': responsibleGaming,
  '/app/faqs': faqs,
  '/faqs': faqs,
  '/help': help,
  '/app/rng-certificate': rngCertificate,
  '/mission-month': missionOffer,
  '/get-app': getApp,
  '/get-app/:placement': getApp,
};
