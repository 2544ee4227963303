import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { loadSound } from './sound';

const mockPlayer = { addListener() {}, pause: jest.fn(), play: jest.fn(), seekTo: async () => {} };
jest.mock('expo-audio', () => ({
  createAudioPlayer: jest.fn(() => mockPlayer),
  setAudioModeAsync: jest.fn(async () => {}),
}));

test('a sound that is stopped before it is ready stays silent', async () => {
  const sound = loadSound('warning.mp3');
  const ends: boolean[] = [];
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  sound.stop();
  await null;
  expect(mockPlayer.play).not.toHaveBeenCalled();
  expect(ends).toEqual([false]);

  sound.play();
  await null;
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});

test('a phone has a player only for what is heard, and never takes the loudspeaker from others', () => {
  jest.mocked(createAudioPlayer).mockClear();
  const ends: boolean[] = [];
  const sound = loadSound('warning.mp3');
  sound.stop();
  sound.setVolume(0);
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  expect(ends).toEqual([false]);
  expect(createAudioPlayer).not.toHaveBeenCalled();

  sound.setVolume(1);
  sound.play();
  expect(createAudioPlayer).toHaveBeenCalledTimes(1);
  expect(jest.mocked(setAudioModeAsync).mock.calls).toEqual([[{ interruptionMode: 'mixWithOthers' }]]);
});
