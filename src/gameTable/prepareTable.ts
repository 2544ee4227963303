import { Asset } from 'expo-asset';
import { inBrowser } from '@/device/system';
import { boardImports } from '@/src/images/tableImages';
import { gameTableVariables } from './engine/gameTableVariables';
import { SoundController, SoundType } from './engine/SoundController';
import { setGameBoardConfig } from './setGameBoardConfig';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;
const BOARDS = [greenHome, yellowHome, blueHome, redHome].map(({ gameBoard }) => gameBoard);

let hasSounds = false;

/** The sounds of the very first turns. */
const FIRST_SOUNDS = Object.values(SoundType).filter((type) => /^(DICE|TURN|PAWN_MOVEMENT)/.test(type));
const SOUND_GAP_MS = 50;

/** Loads the first sounds while the player is waiting for the opponents: a phone freezes briefly for each new sound. */
function prepareSounds() {
  if (inBrowser) return;
  const { sounds } = SoundController.getInstance();
  for (const [at, key] of FIRST_SOUNDS.entries()) setTimeout(() => sounds.get(key)?.prepare?.(), at * SOUND_GAP_MS);
}

/** Prepares what every table needs first: the board's dimensions, the sounds and the player's settings. */
export async function prepareTable() {
  setGameBoardConfig();
  if (!hasSounds) SoundController.getInstance().init();
  hasSounds = true;
  // Preload the boards of all colours: the player's colour is only known from the first snapshot.
  Asset.loadAsync(BOARDS).catch(() => {});
  await gameTableVariables.loadSettings();
  prepareSounds();
}
