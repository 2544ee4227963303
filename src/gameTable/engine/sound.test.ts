import { loadSound } from '@/device/sound';
import { vibrate } from '@/device/vibration';
import { setAppState } from '@/jest/setAppState';
import { execVibration } from './execVibration';
import { gameTableVariables } from './gameTableVariables';
import { SoundController } from './SoundController';

jest.mock('@/device/sound');
jest.mock('@/device/vibration');
jest.mock('@/src/core/analytics/mixpanelEvent');

/** 13 built-in sounds and one of an emoji. */
const SOUND_COUNT = 14;

const volumes: number[] = [];
const played: string[] = [];
jest.mocked(loadSound).mockImplementation((source) => {
  const index = volumes.push(1) - 1;
  return {
    play: () => void played.push(`play ${source}`),
    stop: () => void played.push(`stop ${source}`),
    release: () => {},
    setVolume: (volume) => {
      volumes[index] = volume;
    },
  };
});

const sound = SoundController.getInstance();

test('sound that was turned off stays off after a restart, for every sound', async () => {
  await gameTableVariables.SoundEnabledSetAsync(false);
  // Simulate a restart, where the setting is read before the sounds are loaded, and emojis add more sounds later.
  gameTableVariables.SoundEnabled = true;
  sound.unMuteSound();
  await gameTableVariables.SoundEnabledGetFromAsync();
  sound.init();
  await sound.setCustomSound('emoji.mp3', 'sm_happy');
  expect(gameTableVariables.SoundEnabled).toBe(false);
  expect(volumes).toEqual(Array(SOUND_COUNT).fill(0));

  gameTableVariables.reset();
  expect(volumes).toEqual(Array(SOUND_COUNT).fill(1));

  // Opening a table reads the stored setting again. In the background, sound that is on stays silent.
  await gameTableVariables.SoundEnabledSetAsync(true);
  setAppState('background');
  await gameTableVariables.SoundEnabledGetFromAsync();
  expect(volumes).toEqual(Array(SOUND_COUNT).fill(0));
});

test('any sound except the die roll stops the warnings of the turn timer', async () => {
  for (const key of ['TIMER_END', 'EXTRA_TIME', 'DICE_ROLL', 'SAFE_ZONE']) await sound.setCustomSound(key, key);
  sound.playSound('DICE_ROLL');
  sound.playSound('unknown');
  sound.playSound('SAFE_ZONE');
  expect(played).toEqual(['play DICE_ROLL', 'stop TIMER_END', 'stop EXTRA_TIME', 'play SAFE_ZONE']);
});

test('vibration that is turned off at the last moment does not start', () => {
  jest.useFakeTimers();
  execVibration(200);
  gameTableVariables.VibrateEnabled = false;
  jest.runAllTimers();
  gameTableVariables.VibrateEnabled = true;
  execVibration(200);
  jest.runAllTimers();
  expect(vibrate).toHaveBeenCalledTimes(1);
});
