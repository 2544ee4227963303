import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { loadSound } from './sound';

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
