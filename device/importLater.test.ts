jest.mock('expo/internal/async-require-module', () => (id: number) => `module ${id}`);

test('what a dead line holds back comes by another request, and is waited for only once', async () => {
  jest.useFakeTimers();
  const importLater = jest.requireActual<(id: number) => Promise<string>>('./importLater');
  const asked: string[] = [];
  const __loadBundleAsync = (address: string) => {
    asked.push(address);
    return address === '/shared.js' ? new Promise(() => {}) : Promise.resolve();
  };
  Object.assign(globalThis, { __loadBundleAsync, laterScripts: { 1: ['/shared.js'], 2: ['/shared.js'] } });

  const first = importLater(1);
  await jest.advanceTimersByTimeAsync(15_000);
  expect(await first).toBe('module 1');
  expect(await importLater(2)).toBe('module 2');
  expect(asked).toEqual(['/shared.js', '/shared.js?2']);
});
