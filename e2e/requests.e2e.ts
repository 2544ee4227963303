import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, test } from './test';

const SESSION = '/api/user/session';
const REQUEST_CODE = '/api/auth/v4/getOTP';

test('every request identifies the app', async ({ page, request }) => {
  const appHeaders = {
    'app-type': 'dazo_ziru',
    'app-type-id': '12',
    'app-version': expect.stringMatching(/^1\.\d+\.\d{6}$/),
    'bundle-version': '43',
  };
  const requests: Record<string, string>[] = [];
  page.on('request', (sent) => /\/(api|bfm)\//.test(sent.url()) && requests.push(sent.headers()));
  await signIn(page);
  await page.goto('/');
  const logged = expect.objectContaining({ path: SESSION, headers: appHeaders });
  await expect.poll(() => controlOf(request).requests()).toContainEqual(logged);
  for (const headers of requests) expect(headers).toMatchObject(appHeaders);
});

test('a tab that the browser restores asks the server again who is signed in', async ({ page, request }) => {
  const sessionCalls = async () => (await controlOf(request).requests()).filter(({ path }) => path === SESSION).length;
  await signIn(page);
  await page.goto('/');
  await expect.poll(sessionCalls).toBe(1);
  await page.goto('about:blank');
  // Browsers restore a closed tab like a page to which the user returns: with whatever is in their cache.
  await page.goBack();
  await expect.poll(sessionCalls).toBe(2);
});

test('a request that times out shows a readable message and is tracked once', async ({ page, request }) => {
  const { events } = controlOf(request);
  await page.route(`**${REQUEST_CODE}*`, () => {});
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('textbox').fill('9876543210');
  // From now on only the test moves the page's clock.
  await page.clock.pauseAt(Date.now() + 60_000);
  const codeRequested = page.waitForRequest(`**${REQUEST_CODE}*`);
  await page.getByRole('button', { name: 'Get Started' }).click();
  await page.clock.runFor(500);
  await codeRequested;
  // The time limit of this request is 20 seconds.
  await page.clock.runFor(19_000);
  await expect(page.getByRole('alert')).toBeHidden();
  await page.clock.runFor(1_500);
  await expect(page.getByRole('alert')).toHaveText('Something went wrong. Try again');
  // Long enough for the event to be sent, and for any repeated one.
  await page.clock.runFor(70_000);
  const timeouts = async () => (await events()).filter(({ name }) => name === 'MPF_API_TIMEOUT');
  await expect.poll(async () => (await timeouts()).length).toBeGreaterThan(0);
  expect((await timeouts()).map(({ properties }) => properties)).toEqual([
    expect.objectContaining({ url: expect.stringContaining(REQUEST_CODE), timeout: 20_000 }),
  ]);
});
