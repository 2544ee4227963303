import { controlOf } from './control';
import { openMatch, seatUrl, takeSeat } from './matchTable';
import { payByBank } from './payByBank';
import { idCardPicture } from './pictures';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

// Players can only deposit money if their location is known. With a touch screen, Enter closes the on-screen keyboard.
test.use({ permissions: ['geolocation'], geolocation: { latitude: 12.97, longitude: 77.59 }, hasTouch: false });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

/** In this order: each control is visible once the one before it has been pressed, except for those that are closed. */
const OPENED = [
  { pressed: 'Sort', role: 'dialog', name: 'SORT BY', closes: true },
  { pressed: 'Menu', role: 'menu', name: /./, closes: false },
  { pressed: 'My Missions', role: 'heading', name: 'Missions', closes: true },
  { pressed: 'Responsible Gaming', role: 'heading', name: 'Responsible Gaming', closes: false },
  { pressed: 'Set Time Limit', role: 'dialog', name: 'Set Time Limit', closes: true },
] as const;

test('the focus goes into the menu, pages and popups that a key opens, and returns when Escape closes them', async ({
  page,
}) => {
  await signIn(page);
  await page.goto('/');
  for (const { pressed, role, name, closes } of OPENED) {
    await button(page, pressed).press('Enter');
    const opened = page.getByRole(role, { name }).first();
    await expect(opened).toBeFocused();
    if (role === 'dialog') {
      // More often than there are buttons, so that the focus starts again with the first one.
      const isInside = () => opened.evaluate((popup) => popup.querySelector(':is(button, [role]):focus') !== null);
      for (const key of [...Array(9).fill('Tab'), 'Shift+Tab', 'Shift+Tab']) {
        await page.keyboard.press(key);
        expect(await isInside()).toBe(true);
      }
    }
    if (!closes) continue;
    await page.keyboard.press('Escape');
    await expect(button(page, pressed)).toBeFocused();
  }
});

test('after a mistake, Enter leaves the focus in the text field, and Escape goes back from there', async ({ page }) => {
  await page.goto('/');
  const number = page.getByLabel('Enter mobile number');
  await number.fill('98765');
  await number.press('Enter');
  await page.keyboard.type('43210');
  await expect(number).toHaveValue('9876543210');
  await page.keyboard.press('Enter');
  const code = page.getByLabel('Enter OTP');
  await expect(code).toBeFocused();
  await page.keyboard.type('0000');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Wrong code')).toBeVisible();
  await expect(code).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(number).toBeVisible();
  // Also in a field that has nothing to submit.
  await signIn(page);
  await page.goto("/gallery?only=The platform's controls");
  const upiId = page.getByPlaceholder('name@bank');
  await upiId.press('Enter');
  await page.keyboard.type('name');
  await expect(upiId).toHaveValue('name');
});

test('the Tab key moves the next card of a row into view', async ({ page }) => {
  await signIn(page);
  await page.goto('/');
  await button(page, 'Play 3 cash battles').focus();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Play a battle today')).toBeFocused();
  await expect(button(page, 'Play a battle today')).toBeInViewport({ ratio: 0.99 });
});

test('keys scroll a list after a click in it has opened a page, and Escape has closed that', async ({ page }) => {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  await run('postMoney', { userId, balanceType: 'winnings', rupees: 1, reason: 'Prize', times: 15 });
  await page.goto('/mytransactions');
  const prize = button(page, /^Prize/);
  await prize.click();
  await expect(page.getByRole('heading', { name: 'Transaction Details' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('heading', { name: 'All Transactions' })).toBeFocused();
  await page.keyboard.press('PageDown');
  await expect(prize).not.toBeInViewport();
});

test('the arrow keys choose a date, and the 31st survives a shorter month and a click outside', async ({ page }) => {
  await signIn(page);
  await page.goto('/kyc');
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose from Gallery').click();
  await (await chooser).setFiles(idCardPicture('card.png'));
  const birthDate = button(page, /^Date of Birth/);
  await expect(birthDate).toHaveAccessibleName(/31.01.1990/);
  await birthDate.press('Enter');
  await page.getByRole('radio', { name: 'Jan' }).focus();
  for (const key of ['ArrowDown', 'ArrowDown']) await page.keyboard.press(key);
  await page.mouse.click(200, 20);
  await button(page, 'Save').click();
  await expect(birthDate).toHaveAccessibleName(/31.03.1990/);
});

test('a button that is disabled while it works has the focus again afterwards', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-write']);
  await signIn(page);
  await page.goto('/invitation');
  const share = page.getByRole('button', { name: 'Share', exact: true });
  await share.evaluate((element) => element.addEventListener('blur', () => element.setAttribute('data-blurred', '')));
  await share.press('Enter');
  await expect(share).toHaveAttribute('data-blurred');
  await expect(share).toBeFocused();
});

test('the back arrow leaves add cash also after the window got lower while the amount had the focus', async ({
  page,
}) => {
  await signIn(page);
  await page.goto('/addcash');
  const amount = page.getByLabel('Enter Amount');
  await amount.click();
  await page.setViewportSize({ width: 412, height: 740 });
  await button(page, 'Back').click();
  await expect(amount).toBeHidden();
});

test('the keyboard cannot reach the app behind the payment page', async ({ page }) => {
  await signIn(page);
  await page.goto('/addcash');
  await button(page, 'Pay ₹').click();
  await payByBank(page);
  await expect(page.frameLocator('iframe[title=Payment]').getByRole('button', { name: 'Pay ₹' })).toBeFocused();
  const focused = new Set<string | undefined>();
  for (let count = 0; count < 12; count++) {
    await page.keyboard.press('Tab');
    focused.add(await page.evaluate(() => document.activeElement?.tagName));
  }
  // Between its last and its first element, the focus may leave the page.
  focused.delete('BODY');
  expect([...focused]).toEqual(['IFRAME']);
});

test('a match can be played with the keyboard: the focus stays where the next move needs it', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 3, pawns: { g1: 20 } });
  await button(page, 'Roll the die').press('Enter');
  await expect(page.getByRole('status').filter({ hasText: 'Rolled 3' })).toBeAttached();
  for (const name of [/^Pawn/, 'Send an emoji']) await expect(button(page, name)).toBeVisible();
  const focused = page.locator(':focus');
  for (const [key, name] of [
    ['Shift+Tab', /^Pawn/],
    // The button of the pawn disappears.
    ['Enter', 'Die'],
    ['Tab', 'Send an emoji'],
    ['Enter', 'Send an emoji'],
    ['Tab', 'Emojis'],
    ['Tab', 'evil'],
    // The emojis close.
    ['Enter', 'Send an emoji'],
  ] as const) {
    await page.keyboard.press(key);
    await expect(focused).toHaveAccessibleName(name);
  }
  await button(page, 'Settings').press('Enter');
  await button(page, 'Security').press('Enter');
  await expect(page.getByRole('dialog', { name: 'Security' })).toBeFocused();
  for (const name of ['Close', '', 'Security', 'Close']) {
    await page.keyboard.press('Tab');
    expect(await page.evaluate(() => document.activeElement?.ariaLabel ?? '')).toBe(name);
  }
  await page.keyboard.press('Escape');
  await expect(button(page, 'Settings')).toBeFocused();
});

test('the result of a match has the focus, so that it is read', async ({ page }) => {
  const match = await openMatch(page, {
    players: 2,
    settings: { matchMs: 500, turnMs: 500, extraTimeMs: 100, botDelayMs: [10, 20] },
  });
  await signIn(page);
  await page.goto(await seatUrl(page, match.seatOf('green')));
  await expect(page.getByRole('heading', { name: /^You|tie$/ })).toBeFocused();
});
