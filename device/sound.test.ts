import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { loadSound } from './sound';
import { loadSound as loadInBrowser } from './sound.web';

const mockPlayer = { addListener: jest.fn(), pause: jest.fn(), play: jest.fn(), seekTo: jest.fn(async () => {}) };
jest.mock('expo-audio', () => ({
  createAudioPlayer: jest.fn(() => mockPlayer),
  setAudioModeAsync: jest.fn(),
}));

const soon = () => new Promise((resolve) => setTimeout(resolve));

test("a sound waits until it can be mixed with the player's music, and is only rewound once loaded", async () => {
  let mix = () => {};
  jest.mocked(setAudioModeAsync).mockReturnValueOnce(new Promise((resolve) => (mix = resolve)));
  const sound = loadSound('warning.mp3');
  sound.play();
  await soon();
  expect(mockPlayer.play).not.toHaveBeenCalled();
  mix();
  await soon();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
  expect(mockPlayer.seekTo).not.toHaveBeenCalled();

  const [[, reportStatus]] = mockPlayer.addListener.mock.calls;
  reportStatus({ isLoaded: true });
  sound.play();
  await soon();
  expect(mockPlayer.seekTo).toHaveBeenCalledTimes(1);
  expect(mockPlayer.play).toHaveBeenCalledTimes(2);
});

test('a sound that is stopped before it is ready is not played', async () => {
  mockPlayer.play.mockClear();
  const sound = loadSound('warning.mp3');
  const ends: boolean[] = [];
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  sound.stop();
  await soon();
  expect(mockPlayer.play).not.toHaveBeenCalled();
  expect(ends).toEqual([false]);

  sound.play();
  await soon();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);

  mockPlayer.play.mockImplementationOnce(() => {
    throw new Error('During a call');
  });
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  await soon();
  expect(ends).toEqual([false, false]);
});

test('on a phone only audible sounds create a player, and none interrupts other apps', () => {
  jest.mocked(createAudioPlayer).mockClear();
  const ends: boolean[] = [];
  const sound = loadSound('warning.mp3');
  sound.stop();
  sound.setVolume(0);
  sound.prepare?.();
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  expect(ends).toEqual([false]);
  expect(createAudioPlayer).not.toHaveBeenCalled();

  sound.setVolume(1);
  sound.prepare?.();
  sound.play();
  expect(createAudioPlayer).toHaveBeenCalledTimes(1);
  expect(jest.mocked(setAudioModeAsync).mock.calls).toEqual([[{ interruptionMode: 'mixWithOthers' }]]);
});

test('a browser loads one sound after another, and one that stalls does not block the others', async () => {
  const players: { preload: string; readyState: number; dispatchEvent: (event: Event) => boolean }[] = [];
  const newPlayer = () => {
    const player = Object.assign(new EventTarget(), { preload: '', readyState: 0 });
    players.push(player);
    return player;
  };
  Object.assign(globalThis, { Audio: jest.fn(newPlayer) });
  const preloading = async () => {
    await soon();
    return players.map(({ preload }) => preload === 'auto');
  };
  for (const file of ['lost.wav', 'played.wav', 'next.wav', 'last.wav']) loadInBrowser(file);
  expect(await preloading()).toEqual([true, false, false, false]);
  const [lost, played] = players;
  if (played) played.readyState = 4;
  lost?.dispatchEvent(new Event('stalled'));
  expect(await preloading()).toEqual([true, false, true, false]);
});
