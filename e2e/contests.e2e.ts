import { MessageType } from '../protocol/lobbyValues';
import { TEMPLATES } from '../server/matchmaking/templateList';
import { controlOf } from './control';
import { homeTab, openMenu } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

/** Starts as soon as another player joins, which never happens in this test. */
const INSTANT = TEMPLATES.instantAlone.id;
const POOLING = TEMPLATES.pooling.id;

const SEARCH_MS = 60_000;
const HOUR_MS = 3_600_000;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the floating card of a contest leads into the search, and a contest without a match leads back to the lobby', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 19.07, longitude: 72.87 });
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  const templateId = String(INSTANT);
  await run('setUser', { userId, seesTestBattles: true });
  const sendToApp = (type: MessageType, message: object) =>
    run('pushLobbyFrame', { userId, type, message: message as Record<string, unknown> });
  // Allow players to return to the lobby while the search continues.
  await run('changeConfig', { name: 'vevo_app_config', changes: { minimizeInstantContestMatchmaking: true } });
  // Keep both contests open until the test has seen them.
  await run('setTemplate', { id: INSTANT, searchSeconds: SEARCH_MS / 1_000 });
  await run('setTemplate', { id: POOLING, gathering: { firstMs: 0, openMs: HOUR_MS } });
  await page.goto('/');
  await expect(page.getByTestId(`battle ${INSTANT}`)).toBeAttached();
  // The battles may be shown before the lobby socket is connected.
  await expect.poll(async () => (await run('readLobby', { userId })).isOnline).toBe(true);

  await sendToApp(MessageType.TEMPLATE_UPDATE, {
    templateUpdate: [{ templateId, value: 'Player waiting', displayTime: 60 }],
  });
  await sendToApp(MessageType.CONTEST_FLOATING_TILE, { templateId });
  const card = page.getByRole('group', { name: 'Contest' });
  const join = card.getByRole('button', { name: 'Join ₹10' });
  // Drag the card to the top left corner.
  await join.hover();
  await page.mouse.down();
  await page.mouse.move(30, 30, { steps: 5 });
  await page.mouse.up();
  await expect.poll(async () => (await card.boundingBox())?.x).toBe(0);
  await join.click();
  await expect(card).toBeHidden();
  await expect.poll(async () => (await run('readLobby', { userId })).tilesSeen).toBe(1);

  // Declining updates while the lobby socket is down still reaches the server.
  await expect(page.getByText('Player is waiting for you to start the game')).toBeVisible();
  await run('cutSocket', { kind: 'lobby', userId, refuseMs: HOUR_MS });
  await page.getByRole('checkbox').click();
  // Without `refuseMs`, this allows new connections again.
  await run('cutSocket', { kind: 'lobby', userId });
  await expect.poll(async () => (await run('readLobby', { userId })).commsActive).toBe(false);

  const dialog = page.getByRole('dialog');
  await dialog.getByTestId(`battle ${INSTANT}`).getByRole('button').click();
  await button(page, 'Start Searching').click();
  await expect(page.getByText('Inviting players for you')).toBeVisible();
  // A search that has ended can no longer continue in the background.
  const backToLobby = page.getByLabel('Back to the lobby');
  await expect(backToLobby).toBeVisible();
  await run('moveClock', { offsetMs: SEARCH_MS });
  await expect(page.getByText("We're sorry your match didn't start")).toBeVisible();
  await expect(backToLobby).toBeHidden();
  // The dialog offers other battles instead.
  await expect(page.getByRole('button', { name: /^Play for ₹/ })).toHaveCount(2);
  await expect(button(page, 'Go to Lobby')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(homeTab(page)).toBeVisible();

  await page.getByTestId(`battle ${POOLING}`).getByRole('button').click();
  await expect(page.getByText(/^Players? joined$/)).toBeVisible();
  // If the other battles cannot be loaded, the dialog has a button to the lobby.
  await run('answer', { path: '/api/v1/battleUpsell', userId, status: 500 });
  await run('setTemplate', { id: POOLING, isCalledOff: true });
  await expect(page.getByText("We're sorry, we couldn't find you a match")).toBeVisible();
  await button(page, 'Go to Lobby').click();
  await expect(homeTab(page)).toBeVisible();
  const entry = page.getByTestId(`battle ${POOLING}`).getByRole('button');
  await expect(entry).toHaveText('Called off');
  await expect(entry).toBeDisabled();
  await page.getByTestId(`battle ${POOLING}`).getByText('Prize Pool').click();
  await expect(dialog.getByRole('heading')).toHaveText('This contest has been called off');
  await button(page, 'Close').click();
  await run('setTemplate', { id: POOLING, isCalledOff: false });
  await expect(entry).toHaveText('₹10');
  // The menu button is where the card was dragged to.
  await openMenu(page);
  await expect(page.getByRole('menu')).toBeVisible();
});

test('a player who is stopped on joining a contest sees the identity check without the contest dialog on top', async ({
  page,
}) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('setTemplate', { id: POOLING, gathering: { firstMs: 0, openMs: HOUR_MS } });
  await run('setUser', { userId, blockedFlows: ['join'], unblockedBy: 'kyc' });
  await page.goto('/');
  await page.getByTestId(`battle ${POOLING}`).getByText('Prize Pool').click();
  await page.getByRole('button', { name: 'Join with ₹10' }).click();
  await button(page, 'Verify KYC').click();
  await expect(page.getByText('Verify PAN Card')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('the app remembers that the player does not want updates about contests', async ({ page }) => {
  await page.goto('/gallery?only=Controls');
  const updates = page.getByRole('checkbox', { name: 'Send me updates' });
  await expect(updates).toBeChecked();
  await updates.click();
  await expect(updates).not.toBeChecked();
  await page.reload();
  await expect(updates).not.toBeChecked();
});
