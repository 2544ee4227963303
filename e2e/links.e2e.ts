import { TEMPLATES } from '../server/matchmaking/templateList';
import { controlOf } from './control';
import { openMatch, openSeat } from './matchTable';
import { homeTab, logOut } from './pageHelpers';
import { payByBank } from './payByBank';
import { codeFor, signIn } from './signIn';
import { expect, type Page, test } from './test';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const amount = (page: Page) => page.getByRole('textbox', { name: 'Enter Amount' });

/** Signs in on the login screen, which must be open already. */
async function signInByHand(page: Page, mobile = `8${Math.random().toFixed(9).slice(2)}`) {
  await page.getByRole('textbox').fill(mobile);
  await button(page, 'Get Started').click();
  await expect(page.getByRole('heading', { name: 'Verify Mobile Number' })).toBeVisible();
  await page.getByRole('textbox').fill(await codeFor(page, mobile));
  await button(page, 'Verify').click();
}

/** Sends the app a link, as if it was tapped in another app. "zariviruzeze:" is the app's own scheme. */
const tapLink = (page: Page, link: string) =>
  page.evaluate((url) => new BroadcastChannel('phone').postMessage({ link: url }), link);

test('a link opens its screen right after signing in, and applies its amount only once', async ({ page }) => {
  await page.goto('/addcash?amount=50');
  await expect(button(page, 'Get Started')).toBeVisible();
  await page.reload();
  await signInByHand(page);
  await expect(amount(page)).toHaveValue('50');
  // The URL is now the screen's own, without the link's parameters.
  await expect(page).toHaveURL('/addcash');
  await page.reload();
  // Without a link, the field suggests ₹100.
  await expect(amount(page)).toHaveValue('100');
  await page.goBack();
  await expect(homeTab(page)).toBeVisible();
});

test('the running app opens its own links and short ones, and the lobby for an unknown link', async ({
  page,
  request,
  baseURL,
}) => {
  await signIn(page);
  await page.goto('/');
  await expect(homeTab(page)).toBeVisible();
  await tapLink(page, 'zariviruzeze://app/addcash?amount=75');
  await expect(amount(page)).toHaveValue('75');
  await tapLink(page, 'zariviruzeze://app/nowhere');
  await expect(amount(page)).toBeHidden();

  const { port } = new URL(baseURL ?? '');
  await controlOf(request).run('setShortLink', { path: '/a1', url: `${baseURL}/app/addcash?amount=100` });
  await tapLink(page, `http://links.localhost:${port}/a1`);
  await expect(amount(page)).toHaveValue('100');
});

test('a link to a tournament scrolls to it, even if the tournaments are already open', async ({ page }) => {
  await signIn(page);
  // The second tab of the lobby lists the tournaments.
  await page.goto('/gamelobby?tab=TWO');
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const cards = page.getByTestId(/^tournament /);
  const last = cards.last();
  await expect(last).not.toBeInViewport();
  const tapTournamentLink = (id?: string) => tapLink(page, `zariviruzeze://app/gamelobby?tab=TWO&tournamentId=${id}`);
  const idOf = async (card: typeof last) => {
    await card.click({ position: { x: 40, y: 40 } });
    const [, id] = (await page.getByText(/^#\d+$/).textContent())?.split('#') ?? [];
    await page.goBack();
    return id;
  };
  const firstId = await idOf(cards.first());
  const lastId = await idOf(last);
  for (const openTab of ['Tournaments', 'Games']) {
    await tab('Tournaments').click();
    await cards.first().scrollIntoViewIfNeeded();
    await expect(last).not.toBeInViewport();
    await tab(openTab).click();
    await tapTournamentLink(lastId);
    await expect(last).toBeInViewport();
  }
  await tapTournamentLink(firstId);
  await expect(cards.first()).toBeInViewport();
});

test('a link to the fast battles lists all of them, even if the player has chosen those for four', async ({ page }) => {
  await signIn(page);
  await page.goto('/');
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await tab('4 players').click();
  const duel = page.getByTestId(`battle ${TEMPLATES.duel5.id}`);
  await expect(duel).toBeHidden();
  await tapLink(page, 'zariviruzeze://app/gamelobby?tab=ONE&subtab=FAST');
  await expect(tab('Fast')).toHaveAttribute('aria-selected', 'true');
  await expect(duel).toBeVisible();
});

test('a link that arrives during a match is ignored', async ({ page }) => {
  await signIn(page);
  const match = await openMatch(page, { players: 2 });
  await openSeat(page, match.seatOf('green'));
  await tapLink(page, 'zariviruzeze://app/addcash?amount=50');
  // Long enough for the screen to open, if the link was followed.
  await page.waitForTimeout(500);
  await expect(page.getByLabel('Board', { exact: true })).toBeVisible();
  await expect(amount(page)).toBeHidden();
});

test('a link cannot load a third-party page into the app', async ({ page, baseURL }) => {
  const foreignRequests: string[] = [];
  page.on('request', (sent) => sent.url().includes('//evil.example') && foreignRequests.push(sent.url()));
  await signIn(page);
  await page.goto('/faq?guideUrl=https%3A%2F%2Fevil.example%2F&header=Log%20in%20again');
  await expect(page.getByRole('heading', { name: 'Guide/Help' })).toBeVisible();
  await expect(page.frameLocator('iframe').getByText('How do I add cash?')).toBeVisible();
  await expect(page.locator('iframe')).toHaveAttribute('src', `${baseURL}/faqs`);
  expect(foreignRequests).toEqual([]);
});

test('a link cannot break Home by passing text in place of functions and lists', async ({ page }) => {
  await signIn(page);
  // These parameters have the names of properties that the screens get from the app.
  for (const link of ['/offers?onLanding=x&onPressPlayGame=x', '/mygames?gameTypesList=x']) {
    await page.goto(link);
    await expect(homeTab(page)).toHaveAttribute('aria-selected', 'false');
    await homeTab(page).click();
    await expect(page.getByRole('tab', { name: 'Games', exact: true })).toBeVisible();
  }
});

test('the dialog for an update that the servers require cannot be bypassed', async ({ page, request }) => {
  const { userId } = await signIn(page);
  const forcedUpdate = 'Please update to keep playing.';
  await page.goto('/');
  await expect(homeTab(page)).toBeVisible();
  await controlOf(request).run('setUser', { userId, forcedUpdate });
  await page.reload();
  const dialog = page.getByRole('alertdialog').filter({ hasText: forcedUpdate });
  await expect(dialog).toBeVisible();
  await page.mouse.click(10, 10);
  await page.keyboard.press('Escape');
  await button(page, 'Cancel').click();
  await expect(page.getByRole('alertdialog', { name: 'Confirm Exit' })).toBeHidden();
  await expect(dialog).toBeVisible();
  await controlOf(request).run('setUser', { userId, forcedUpdate: null });
  // The button is busy until its code has loaded.
  await expect(button(page, 'Update Now')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, 'Update Now').click();
  await expect(homeTab(page)).toBeVisible();
  await expect(dialog).toBeHidden();
});

test('an update that the servers require waits until the match is over', async ({ page, context, request }) => {
  const { userId } = await signIn(page);
  const match = await openMatch(page, { players: 2 });
  await openSeat(page, match.seatOf('green'));
  // The dialog must be shown even if the server's message is not a string.
  await controlOf(request).run('setUser', { userId, forcedUpdate: { text: 'Update' } as never });
  // Error 412 requires the update.
  const refused = page.waitForResponse(
    async (reply) => reply.url().includes('/api/') && (await reply.text()).includes('412'),
  );
  // The app calls the server again once it is back online.
  await context.setOffline(true);
  await context.setOffline(false);
  await (await refused).finished();
  // Long enough for the dialog to open.
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await button(page, 'Leave the game').click();
  await button(page, 'Leave the game').last().click();
  await expect(page.getByRole('alertdialog')).toContainText('Update the App');
});

test('a version that is too old shows only the required update and its new features', async ({ page }) => {
  await signIn(page);
  // The installed version begins with 1.0.
  const webSiteAppData = { mandatoryUpdateVersion: '1.10', newReleaseFeatures: ['Private tables'] };
  await page.route('**/appUpdatesConfig.json*', (route) => route.fulfill({ json: { CASUAL: { webSiteAppData } } }));
  await page.goto('/');
  await expect(page.getByRole('listitem')).toHaveText('Private tables');
  await expect(button(page, 'Update Now')).toBeVisible();
  await expect(homeTab(page)).toBeHidden();
});

test('a required update found while the player adds cash waits until they are done', async ({ page, context }) => {
  await signIn(page);
  const webSiteAppData = { mandatoryUpdateVersion: '1.10' };
  // The first check for updates fails. The app repeats it once it is online again.
  let updateChecks = 0;
  await page.route('**/appUpdatesConfig.json*', (route) => {
    updateChecks += 1;
    return updateChecks === 1 ? route.abort() : route.fulfill({ json: { CASUAL: { webSiteAppData } } });
  });
  await page.goto('/addcash?amount=75');
  await expect(amount(page)).toHaveValue('75');
  await context.setOffline(true);
  await context.setOffline(false);
  await expect.poll(() => updateChecks).toBe(2);
  // Long enough for the screen to change.
  await page.waitForTimeout(500);
  await expect(amount(page)).toHaveValue('75');
  await button(page, 'Back').click();
  await expect(button(page, 'Update Now')).toBeVisible();
});

test('an optional update is announced on Home, never on the table', async ({ page }) => {
  await signIn(page);
  const offer = { showFeaturePopup: false, showUpdateInScreens: ['Lobby'], minSpaceRequiredToInstallApk: 50 };
  const webSiteAppData = { latestApkVersion: '99.0', ...offer };
  await page.route('**/appUpdatesConfig.json*', (route) => route.fulfill({ json: { CASUAL: { webSiteAppData } } }));
  await page.goto('/');
  const announcement = page.getByRole('status').filter({ hasText: 'Install Now' });
  await expect(announcement).toBeVisible();
  const match = await openMatch(page, { players: 2 });
  await openSeat(page, match.seatOf('green'));
  await expect(button(page, 'Settings')).toBeVisible();
  await expect(announcement).toBeHidden();
});

test('the payment SDK is initialised for each user, and a payment without it ends with an error', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 12.97, longitude: 77.59 });
  // The SDK never starts, but the requests show for which user the app tries it.
  const customers: string[] = [];
  await page.route('/payment-sdk', async (route, request) => {
    const { action, customerId } = request.postDataJSON().payload;
    if (action === 'initiate' && customerId !== customers.at(-1)) customers.push(customerId);
    await route.fulfill({ status: 503 });
  });
  const first = await signIn(page);
  await page.goto('/');
  await expect.poll(() => customers).toHaveLength(1);
  await logOut(page);
  await signInByHand(page);
  await expect.poll(() => customers).toHaveLength(2);
  expect(customers[0]).toBe(String(first.userId));

  await tapLink(page, 'zariviruzeze://app/addcash?amount=50');
  await button(page, 'Pay ₹50').click();
  await payByBank(page);
  await expect(page.getByText('Failed to initiate payment')).toBeVisible();
});
