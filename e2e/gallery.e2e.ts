import { expect, test } from './test';

test('all pictures and animations of the game load, and sounds play', async ({ page }) => {
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('requestfailed', (request) => faults.push(request.url()));
  page.on('response', (response) => response.status() >= 400 && faults.push(`${response.status()} ${response.url()}`));
  await page.goto('/gallery');

  const pictures = page.getByRole('region', { name: 'Pictures' });
  await expect(pictures).toBeVisible();
  const missing = () =>
    pictures
      .getByRole('figure')
      .evaluateAll((tiles) =>
        tiles.filter((tile) => !tile.querySelector('img')?.naturalWidth).map((tile) => tile.getAttribute('aria-label')),
      );
  await expect.poll(missing).toEqual([]);

  const animations = page.getByRole('region', { name: 'Animations' });
  await expect(animations.locator('svg')).toHaveCount(await animations.getByRole('figure').count());
  // The label of an animation that doesn't repeat says when it has ended.
  for (const name of ['playerReady', 'pawnHome', 'pawnKill', 'endGameScreen_confetti', 'emoji 4']) {
    await expect(animations.getByRole('figure', { name: `${name} ended` })).toBeVisible();
  }

  for (const file of ['turn_switch.wav', 'safezone.mp3']) {
    await page.getByRole('button', { name: file }).click();
    await expect(page.getByRole('button', { name: `${file}, played` })).toBeVisible();
  }
  expect(faults).toEqual([]);
});

test("disabled and loading controls ignore taps, and countdowns follow the server's clock", async ({ page }) => {
  // The phone's clock is wrong, and paused until the test resumes it.
  const opened = Date.now();
  const phoneTime = opened + 10 * 60_000;
  await page.clock.install({ time: phoneTime });
  await page.clock.pauseAt(phoneTime + 1_000);
  const end = opened + 120_000;
  await page.goto(`/gallery?only=Controls&end=${end}`);
  const cancel = page.getByRole('button', { name: 'Cancel' });
  await expect(cancel).toBeDisabled();
  await cancel.click({ force: true });
  await page.getByRole('button', { name: 'Loading', exact: true }).click({ force: true });
  // A tap on a loading button does not press the card beneath it either.
  await page.getByRole('button', { name: 'Joining', exact: true }).click();
  await expect(page.getByText('Taps: 0')).toBeVisible();

  const [minutes, seconds] =
    (
      await page
        .getByText(/^Starts in/)
        .first()
        .innerText()
    )
      .match(/\d+/g)
      ?.map(Number) ?? [];
  // The app got the server's time at some point between opening the page and now.
  const shown = Number(minutes) * 60 + Number(seconds);
  expect(shown).toBeGreaterThan((end - Date.now()) / 1_000 - 2);
  expect(shown).toBeLessThan((end - opened) / 1_000 + 2);

  // "Cancel" becomes active after 5 seconds.
  await page.clock.resume();
  await cancel.click();
  await page.getByRole('button', { name: 'GREEN' }).click();
  await expect(page.getByText('Taps: 2')).toBeVisible();
});

test("the gallery explains the platform's controls, and its table responds to sample messages", async ({ page }) => {
  await page.goto("/gallery?only=The platform's controls&only=Table");
  const controls = page.getByRole('region', { name: "The platform's controls" });
  await expect(controls.getByRole('figure', { name: 'MainButton' })).toContainText('The one thing that a view is for');
  await page.getByRole('button', { name: 'Open the table' }).click();
  await page.getByRole('button', { name: 'Game State', exact: true }).click();
  await expect(page.getByText('Gita')).toBeVisible();
});
