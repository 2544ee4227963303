import { pageLayout } from '../pages/pageLayout';

/** Stands in for the email provider's account picker, which the app shows in a frame. It accepts any address. */
export const googlePage = pageLayout(
  'Choose an account',
  `<style>
  form { display: grid; gap: 12px; }
  input { background: #24163F; border: 1px solid #3A2960; border-radius: 10px; color: #fff; font: inherit; min-width: 0; padding: 12px 14px; }
  .other { background: none; border: 1px solid #5B43C9; }
</style>
<p>This is no real sign-in: any address will do, and no mail is sent to it.</p>
<form id="account">
  <label for="email">E-mail address</label>
  <input id="email" type="email" maxlength="254" required value="player@mail.example">
  <button>Continue</button>
  <button class="other" type="button" id="close">Cancel</button>
</form>
<p id="state" role="status"></p>
<script>
  const find = (id) => document.getElementById(id);
  const postToApp = (message) => window.parent.postMessage(message, location.origin);
  find('account').addEventListener('submit', async (event) => {
    event.preventDefault();
    try {
      const reply = await fetch('/google-account', {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ email: find('email').value }),
      });
      postToApp({ googleToken: (await reply.json()).token });
    } catch {
      find('state').textContent = 'The sign-in does not answer. Please try again.';
    }
  });
  const close = () => postToApp({ googleClosed: true });
  find('close').addEventListener('click', close);
  addEventListener('keydown', ({ key }) => key === 'Escape' && close());
  find('email').select();
</script>`,
);
