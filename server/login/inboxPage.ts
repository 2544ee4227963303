/*
 * Builds one HTML page as a string when the module loads, with the demo code and the test players
 * already filled in. Everything that changes later is fetched by the script inside the page, which
 * asks for messages and mails at once and then every second. It redraws the messages only when the
 * raw answer differs from the last one, and the mails only when their number differs. The phone's
 * settings go to localStorage and links to a BroadcastChannel, so both reach only pages of the
 * same origin in the same browser.
 */
import { TEST_PLAYERS } from '../accounts/testPlayers';
import { DEMO_CODE } from './referrals';

/**
 * Each story goes into the page as markup, not as plain text, so a literal < or & in it has to be
 * written as an entity. The page joins these items with no separator, because an array placed
 * directly in a template literal would show commas between them. The page's own script is part of
 * such a literal too: a backtick in it would end the string, and a dollar sign with a brace would
 * be evaluated here on the server instead of in the browser. That is why the script builds its
 * texts with plus signs.
 */
const players = Object.entries(TEST_PLAYERS).map(([mobile, { story }]) => `<li><b>${mobile}</b> ${story}</li>`);

/** The page /sms. Stands in for what a browser lacks: an SMS inbox, and a phone number that the app can read. */
export const inboxPage = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>SMS inbox</title>
<style>
  body { background: #EEF0FF; color: #1B1147; font: 16px/1.5 system-ui, sans-serif; margin: 0 auto; max-width: 560px; padding: 24px 16px; }
  h1 { font-size: 24px; margin: 0 0 16px; }
  h2 { font-size: 17px; margin: 32px 0 8px; }
  ul { list-style: none; margin: 0; padding: 0; }
  li, form { background: #fff; border-radius: 16px; box-shadow: 0 2px 0 #CFD4EC; margin-bottom: 12px; padding: 14px 18px; }
  pre { font-size: 12px; overflow: auto; white-space: pre-wrap; }
  small { color: #6B6485; display: flex; justify-content: space-between; }
  label { align-items: center; display: flex; gap: 12px; min-height: 48px; }
  input[type=tel], input[type=text] { border: 1px solid #CFD4EC; border-radius: 10px; flex: 1; font: inherit; min-width: 0; padding: 10px; }
  button { background: #1756CC; border: 0; border-radius: 24px; color: #fff; cursor: pointer; font: inherit; min-height: 48px; padding: 0 20px; }
  input[type=checkbox] { height: 20px; width: 20px; }
</style>
</head>
<body>
<h1>SMS inbox</h1>
<ul id="messages" aria-live="polite"></ul>
<p id="empty">Nothing yet. Ask for a code in the app, and it appears here.</p>
<h2>Mail</h2>
<ul id="mails" aria-live="polite"></ul>
<h2>This browser's phone</h2>
<form>
  <label>Own number +91 <input id="number" type="tel" inputmode="numeric" maxlength="10" placeholder="none"></label>
  <label><input id="oneTap" type="checkbox"> Has the one-tap sign-in app</label>
</form>
<p>A link from another app, for the one that is open beside this page:</p>
<form id="opener">
  <label>Link <input id="link" type="text" inputmode="url" value="zariviruzeze://app/addcash?amount=50"></label>
  <button>Open in the app</button>
</form>
<p>An invitation code that always works: <b>${DEMO_CODE}</b></p>
<h2>Players who begin somewhere special</h2>
<p>Sign in with one of these numbers. Every other number is a first-time player.</p>
<ul>${players.join('')}</ul>
<script>
  const list = document.getElementById('messages');
  const add = (parent, tag, text) => parent.appendChild(Object.assign(document.createElement(tag), { textContent: text }));
  let shown = '';
  async function refresh() {
    const answer = await fetch('/sms/messages').then((reply) => reply.text()).catch(() => shown);
    if (answer === shown) return;
    shown = answer;
    const messages = JSON.parse(answer);
    list.replaceChildren();
    document.getElementById('empty').hidden = messages.length > 0;
    for (const { at, to, text } of messages) {
      const item = add(list, 'li', text);
      const line = add(item, 'small', '');
      add(line, 'span', 'to +91 ' + to);
      add(line, 'span', new Date(at).toLocaleTimeString());
    }
  }
  async function refreshMails() {
    const mails = await fetch('/sms/mails').then((reply) => reply.json()).catch(() => []);
    const mailList = document.getElementById('mails');
    if (mailList.children.length === mails.length) return;
    mailList.replaceChildren();
    for (const { to, subject, text } of mails) {
      const item = add(mailList, 'li', subject);
      add(item, 'small', 'to ' + to);
      add(item, 'pre', text);
    }
  }
  for (const look of [refresh, refreshMails]) {
    look();
    setInterval(look, 1000);
  }
  for (const [id, key, read] of [['number', 'phone:number', 'value'], ['oneTap', 'phone:oneTap', 'checked']]) {
    const field = document.getElementById(id);
    field[read] = read === 'checked' ? localStorage.getItem(key) === 'yes' : (localStorage.getItem(key) ?? '');
    field.addEventListener('input', () => localStorage.setItem(key, read === 'checked' ? (field.checked ? 'yes' : '') : field.value));
  }
  const phone = new BroadcastChannel('phone');
  document.getElementById('opener').addEventListener('submit', (event) => {
    event.preventDefault();
    phone.postMessage({ link: document.getElementById('link').value });
  });
</script>
</body>
</html>`;
