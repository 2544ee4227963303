import { controlOf } from './control';
import { homeTab, waitForMessage } from './pageHelpers';
import { oversizedIdCardPicture } from './pictures';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

async function chooseMethod(page: Page, method: 'Aadhaar Card with OTP' | 'Upload Voter ID', state = 'Karnataka') {
  await page.getByRole('button', { name: method }).click();
  await page.getByRole('radio', { name: state }).click();
  await press(page, 'Continue');
}

test('an Aadhaar verifies the address, even after a first refusal, and the screen then closes', async ({ page }) => {
  await signIn(page);
  // Without a reward the screen closes automatically; otherwise it waits for the claim.
  await controlOf(page.request).run('changeConfig', { name: 'address_mission', changes: { rewardRupees: 0 } });
  await page.goto('/addressverification');
  const locker = page.frameLocator('iframe');
  await chooseMethod(page, 'Aadhaar Card with OTP');
  await locker.getByRole('button', { name: 'Refuse' }).click();
  await expect(page.getByRole('heading', { name: 'Something went wrong, try again.' })).toBeVisible();
  await press(page, 'Retry');
  await chooseMethod(page, 'Aadhaar Card with OTP', 'Jammu & Kashmir');
  // If the request to verify fails, the player must not have to give consent again.
  await page.route('**/aadhar/verify', (route) => route.abort(), { times: 1 });
  await locker.getByRole('button', { name: 'Allow Aadhaar to be read' }).click();
  await expect(page.getByRole('heading', { name: 'Great! Your Aadhar ID is verified.' })).toBeVisible();
  await expect(page.getByText('Jammu & Kashmir').last()).toBeVisible();
  // The screen closes without a tap.
  await expect(homeTab(page)).toBeVisible({ timeout: 10_000 });
  await page.goto('/addressverification');
  await expect(page.getByText('XXXX XXXX 4821')).toBeVisible();
});

test('a consent page that never loads times out with an error', async ({ page }) => {
  await signIn(page);
  await page.clock.install();
  await page.route('**/consent/begin/*', (route) => route.fulfill({ contentType: 'text/html', body: 'Please wait' }));
  await page.goto('/addressverification');
  await chooseMethod(page, 'Aadhaar Card with OTP');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await page.clock.runFor(30_000);
  await expect(page.getByRole('heading', { name: /We could not connect with the DigiLocker server/ })).toBeVisible();
});

test('a voter ID is read from both sides, and the state on it can be accepted', async ({ page, request }) => {
  await signIn(page);
  await page.goto('/addressverification');
  await chooseMethod(page, 'Upload Voter ID');
  // The local server "reads" a card by its file's name: "fail" is unreadable, "banned" is from a state without cash
  // games, and "other" from another state than the chosen one.
  const upload = async (side: 'Front' | 'Back', name: string) => {
    await press(page, new RegExp(`^(Upload|Re-upload): ${side} Side`));
    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Choose from Files');
    await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.7') });
  };
  const proceed = page.getByRole('button', { name: 'Confirm and Proceed' });
  await upload('Front', 'fail.pdf');
  await expect(proceed).toBeDisabled();
  // A large photo is scaled down before its size is checked.
  await press(page, /^Upload: Back Side/);
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Upload from Gallery');
  await (await chooser).setFiles(oversizedIdCardPicture('back.png'));
  await proceed.click();
  await expect(page.getByRole('alert')).toHaveText(/We could not read your voter ID/);
  await upload('Front', 'banned.pdf');
  await proceed.click();
  await expect(page.getByRole('heading', { name: 'The ID submitted belongs to a banned state.' })).toBeVisible();
  await page.keyboard.press('Escape');
  await chooseMethod(page, 'Upload Voter ID');
  await upload('Front', 'other.pdf');
  await upload('Back', 'back.pdf');
  await proceed.click();
  await expect(page.getByText('Detected', { exact: true })).toBeVisible();
  await press(page, 'Confirm');
  await page.getByLabel('ELECTOR’S NAME').fill('Asha B. Rao');
  // The server verifies the card, but its response gets lost.
  await page.route('**/voter/verify', (route) => route.fetch().then(() => route.abort()));
  await press(page, 'Save and Verify');
  await expect(page.getByRole('heading', { name: 'Great! Your Voter ID is verified.' })).toBeVisible();
  const rewarded = waitForMessage(page, 'successfully claimed');
  await press(page, 'Claim Reward');
  await rewarded;
  await expect(homeTab(page)).toBeVisible();
  const loggedEvents = async () => JSON.stringify(await controlOf(request).events());
  await expect.poll(async () => (await loggedEvents()).includes('MPF_ADDRESS_VERIFICATION_OCR_DETAIL_EDIT')).toBe(true);
  const nameOrVoterId = /Asha|ZVQ\d/;
  expect(await loggedEvents()).not.toMatch(nameOrVoterId);
});

test('"Retry" loads the list of states after a failure', async ({ page }) => {
  await signIn(page);
  const listOfStates = '**/zariViruzezeLocationConfig.json*';
  await page.route(listOfStates, (route) => route.abort());
  await page.goto('/addressverification');
  await page.getByRole('button', { name: 'Upload Voter ID' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
  await page.unroute(listOfStates);
  await press(page, 'Retry');
  // Cash games are banned in Assam, so it cannot be chosen.
  await page.getByPlaceholder('Search for state').fill(' assam');
  await expect(page.getByText('Restricted states')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(0);
});

test('an address in a banned state blocks a withdrawal and leads back to the wallet', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 12.97, longitude: 77.59 });
  const { userId } = await signIn(page);
  await controlOf(page.request).run('setUser', { userId, addressState: 'Assam' });
  await page.goto('/mywallet');
  await press(page, 'Withdraw');
  await expect(page.getByText('Your address document belongs to Assam.')).toBeVisible();
  await press(page, 'Okay');
  await expect(page.getByRole('heading', { name: 'My Wallet' })).toBeVisible();
  await expect(page).toHaveURL(/mywallet/);
});
