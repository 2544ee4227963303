import { pageLayout } from './pageLayout';

const GREETING = 'Hi! How can we help you today?';
const FALLBACK = 'Thank you, we have noted this. Our team will look into it.';

/** Suggested questions. The chat also gives the answer to any message that contains one of the words. */
const ANSWERS: [question: string, words: string[], answer: string][] = [
  [
    'I was disconnected during a battle',
    ['disconnect', 'connection', 'network', 'internet'],
    'Open the app again and it takes you back to your battle. A battle that could not be finished because of us does not count, and its Buy-In is returned.',
  ],
];

/** Questions about money, which the free edition does not have. */
const CASH_ANSWERS: typeof ANSWERS = [
  [
    'Where is my withdrawal?',
    ['withdraw'],
    'Most withdrawals reach your bank within a minute. If yours takes longer, open it in All Transactions: it says when to expect the money.',
  ],
  [
    'My payment failed',
    ['payment', 'deposit', 'add cash', 'deducted'],
    'If money has left your bank but is not in your wallet, your bank returns it within 5 to 7 days.',
  ],
  [
    'Why is my KYC pending?',
    // The space is there because of words such as "company".
    ['kyc', ' pan', 'aadhaar'],
    'Documents are usually checked within 48 hours. We tell you in the app.',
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
  for (const [question] of answers) {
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
