import { loadSound } from './sound';

const mockPlay = jest.fn();
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({ addListener() {}, pause() {}, play: mockPlay, seekTo: async () => {} }),
}));

test('a sound that is stopped before it is ready stays silent', async () => {
  const sound = loadSound('warning.mp3');
  const ends: boolean[] = [];
  sound.play({ onEnd: (isPlayed) => ends.push(isPlayed) });
  sound.stop();
  await null;
  expect(mockPlay).not.toHaveBeenCalled();
  expect(ends).toEqual([false]);

  sound.play();
  await null;
  expect(mockPlay).toHaveBeenCalledTimes(1);
});
