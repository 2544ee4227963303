import { Asset } from 'expo-asset';
import { inBrowser } from '@/device/system';
import { boardImports } from '@/src/images/tableImages';
import { gameTableVariables } from './engine/gameTableVariables';
import { SoundController, SoundType } from './engine/SoundController';
import { setGameBoardConfig } from './setGameBoardConfig';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;
const BOARDS = [greenHome, yellowHome, blueHome, redHome].map(({ gameBoard }) => gameBoard);

let areSoundsLoaded = false;

/** The sounds of the very first turns. */
const FIRST_SOUNDS = Object.values(SoundType).filter((type) => /^(DICE|TURN|PAWN_MOVEMENT)/.test(type));
/** The pause between two sounds, in which the phone can render. */
const SOUND_GAP_MS = 50;

/** Prepares the first sounds while the player waits: a phone freezes briefly when it plays an unprepared sound. */
function prepareFirstSounds() {
  if (inBrowser) return;
  const { sounds } = SoundController.getInstance();
  FIRST_SOUNDS.forEach((key, index) => {
    setTimeout(() => sounds.get(key)?.prepare?.(), index * SOUND_GAP_MS);
  });
}

/** Prepares what every table needs first: the board's dimensions, the sounds and the player's settings. */
export async function prepareTable() {
  setGameBoardConfig();
  if (!areSoundsLoaded) SoundController.getInstance().init();
  areSoundsLoaded = true;
  // Preload the boards of all colours: the player's colour is only known from the first snapshot.
  Asset.loadAsync(BOARDS).catch(() => {});
  await gameTableVariables.loadSettings();
  prepareFirstSounds();
}
