import type { Page } from '@playwright/test';

const randomMobile = () => `9${Math.random().toFixed(9).slice(2)}`;

/** Returns the code that was last sent to the number. */
export async function codeFor(page: Page, mobile: string): Promise<string> {
  const messages: { to: string; text: string }[] = await (await page.request.get('/sms/messages')).json();
  return messages.find(({ to }) => to === mobile)?.text.slice(0, 4) ?? '';
}

/** Signs in without the login screens. Call it before opening the page. An unknown number becomes a new user. */
export async function signIn(page: Page, mobile = randomMobile()) {
  await page.request.post('/api/auth/v4/getOTP', { data: { mobile, verificationChannel: '2' } });
  const otp = await codeFor(page, mobile);
  const reply = await page.request.post('/api/auth/validateOTP', { data: { phone: mobile, otp } });
  const { data } = await reply.json();
  const userId: number = data.userId;
  // The app restores its session only if it remembers a user. Set this just once, so that a test can also log out.
  await page.addInitScript((id) => {
    if (!sessionStorage.getItem('wasSignedIn')) localStorage.setItem('preferences:USER_ID', id);
    sessionStorage.setItem('wasSignedIn', 'yes');
  }, String(userId));
  return { userId, mobile };
}
