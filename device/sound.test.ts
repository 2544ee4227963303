import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { loadSound } from './sound';
import { loadSound as loadInBrowser } from './sound.web';

const mockPlayer = { addListener: jest.fn(), pause: jest.fn(), play: jest.fn(), seekTo: jest.fn(async () => {}) };
jest.mock('expo-audio', () => ({
  createAudioPlayer: jest.fn(() => mockPlayer),
  setAudioModeAsync: jest.fn(),
}));

const soon = () => new Promise((resolve) => setTimeout(resolve));

test("a sound waits until the player's music may go on, and is rewound only once it is loaded", async () => {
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

  const [[, tell]] = mockPlayer.addListener.mock.calls;
  tell({ isLoaded: true });
  sound.play();
  await soon();
  expect(mockPlayer.seekTo).toHaveBeenCalledTimes(1);
  expect(mockPlayer.play).toHaveBeenCalledTimes(2);
});

test('a sound that is stopped before it is ready stays silent', async () => {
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

test('a phone has a player only for what is heard, and never takes the loudspeaker from others', () => {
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

test('a browser loads one sound after another, and one that never comes holds up none', async () => {
  const players: { preload: string; readyState: number; dispatchEvent: (event: Event) => boolean }[] = [];
  const newPlayer = () => {
    const player = Object.assign(new EventTarget(), { preload: '', readyState: 0 });
    players.push(player);
    return player;
  };
  Object.assign(globalThis, { Audio: jest.fn(newPlayer) });
  const asked = async () => {
    await soon();
    return players.map(({ preload }) => preload === 'auto');
  };
  for (const file of ['lost.wav', 'played.wav', 'next.wav', 'last.wav']) loadInBrowser(file);
  expect(await asked()).toEqual([true, false, false, false]);
  const [lost, played] = players;
  if (played) played.readyState = 4;
  lost?.dispatchEvent(new Event('stalled'));
  expect(await asked()).toEqual([true, false, true, false]);
});
