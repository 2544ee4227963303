import { GST_PERCENT } from '../ledger/gst';
import { SUPPORT_EMAIL } from '../supportEmail';
import { LIMITS } from '../withdrawals/withdrawalLimits';
import { pageLayout } from './pageLayout';

const GREETING = 'Hi! How can we help you today?';
const DISCONNECTED =
  'Open the app again and it takes you back to your battle. A battle that could not be finished because of us does not count, and its Buy-In is returned.';
const FALLBACK = `I can’t answer that. Please write to ${SUPPORT_EMAIL}.`;

/**
 * The chat gives the first answer of which the message contains one of the words. The questions are suggested, except
 * for empty ones.
 */
const ANSWERS: [question: string, words: string[], answer: string][] = [
  ['I was disconnected during a battle', ['disconnect', 'connection', 'network', 'internet'], DISCONNECTED],
];

/** Questions about money, which the free edition does not have. */
const CASH_ANSWERS: typeof ANSWERS = [
  // Before the other answers, because many of these messages also contain their words.
  [
    '',
    ['close my', 'close account', 'delete my', 'delete account'],
    `To close your account, please write to ${SUPPORT_EMAIL}.`,
  ],
  [
    '',
    ['paid twice', 'charged twice', 'debited twice', 'deducted twice', 'deposit back', 'withdraw my deposit'],
    `If you have paid twice or want a deposit back, please write to ${SUPPORT_EMAIL}, with the payment’s Transaction ID from All Transactions.`,
  ],
  [
    '',
    ['gst', 'tds', 'tax'],
    // The classic wallet has neither GST nor credits.
    `If a deposit includes ${GST_PERCENT}% GST, you get the same amount in Discount Credits, which pay a part of Buy-Ins. TDS is 30% of your net winnings. It is deducted when you withdraw, and on 31 March.`,
  ],
  // Many of these players also mention the fee.
  ['', ['disconnect'], DISCONNECTED],
  [
    '',
    ['entry fee', 'buy-in', 'buy in'],
    'The Buy-In is taken when your battle starts, or when you join a tournament. If the game is cancelled, you get it back.',
  ],
  [
    'Where is my withdrawal?',
    ['withdraw'],
    `Most withdrawals reach your bank within a minute. If yours takes longer, open it in All Transactions: it says when to expect the money. Winnings can be withdrawn from ₹${LIMITS.min / 100}, once a day.`,
  ],
  ['', ['how do i add cash', 'how to add cash'], 'In My Wallet, tap Add Cash.'],
  [
    'My payment failed',
    ['payment', 'deposit', 'add cash', 'deducted', 'debited'],
    `If money has left your bank, it will reach your wallet, or your bank returns it. Please wait before you pay again. If neither has happened after 7 working days, write to ${SUPPORT_EMAIL}, with the Transaction ID from All Transactions.`,
  ],
  [
    'Why is my KYC pending?',
    // The space is there because of words such as "company".
    ['kyc', ' pan', 'aadhaar'],
    `Documents are usually checked within 48 hours. The KYC page shows the result. If it takes longer, write to ${SUPPORT_EMAIL}.`,
  ],
];

/** Returns the page of the support chat. It answers in the browser, with the fixed texts above, and sends nothing. */
export const supportChat = (isFreeApp: boolean) =>
  pageLayout(
    'Chat Support',
    `<style>
  #messages { display: flex; flex-direction: column; gap: 8px; margin-bottom: 12px; }
  #messages p { background: #24163F; border-radius: 14px; margin: 0 48px 0 0; padding: 10px 14px; }
  #messages .own { align-self: flex-end; background: #5B43C9; color: #fff; margin: 0 0 0 48px; }
  #questions { display: flex; flex-wrap: wrap; gap: 8px; margin-bottom: 12px; }
  #questions button { background: none; border: 1px solid #5B43C9; font-size: 14px; line-height: 1.3; min-height: 48px; }
  form { display: flex; gap: 8px; scroll-margin-bottom: 12px; }
  input { background: #24163F; border: 1px solid #3A2960; border-radius: 10px; color: #fff; flex: 1; font: inherit; min-width: 0; padding: 0 14px; }
</style>
<div id="messages" role="log" aria-live="polite"><p>${GREETING}</p></div>
<div id="questions"></div>
<form><input aria-label="Message" placeholder="Write a message" maxlength="500" autocomplete="off"><button>Send</button></form>
<script>
  const answers = ${JSON.stringify(isFreeApp ? ANSWERS : [...CASH_ANSWERS, ...ANSWERS])};
  const messages = document.getElementById('messages');
  const field = document.querySelector('input');
  const form = document.querySelector('form');
  const say = (text, isOwn) => {
    const bubble = messages.appendChild(document.createElement('p'));
    bubble.textContent = text;
    if (isOwn) bubble.className = 'own';
    form.scrollIntoView({ block: 'end' });
  };
  const setBusy = (isBusy) => {
    for (const button of document.querySelectorAll('#questions button')) button.disabled = isBusy;
  };
  const ask = (text) => {
    say(text, true);
    // The new message has moved the questions down, so the second tap of a double tap would hit another one.
    setBusy(true);
    const message = ' ' + text.toLowerCase();
    const found = answers.find(([question, words]) => question === text || words.some((word) => message.includes(word)));
    setTimeout(() => {
      say(found ? found[2] : ${JSON.stringify(FALLBACK)});
      setBusy(false);
    }, 600);
  };
  for (const [question] of answers.filter(([question]) => question)) {
    const button = document.getElementById('questions').appendChild(document.createElement('button'));
    button.textContent = question;
    button.onclick = () => ask(question);
  }
  form.onsubmit = (event) => {
    event.preventDefault();
    const text = field.value.trim();
    field.value = '';
    if (text) ask(text);
  };
</script>`,
  );
