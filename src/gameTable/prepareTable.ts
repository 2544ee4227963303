import { Asset } from 'expo-asset';
import { inBrowser } from '@/device/system';
import { boardImports } from '@/src/images/tableImages';
import { gameTableVariables } from './engine/gameTableVariables';
import { SoundController, SoundType } from './engine/SoundController';
import { setGameBoardConfig } from './setGameBoardConfig';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;
const BOARDS = [greenHome, yellowHome, blueHome, redHome].map(({ gameBoard }) => gameBoard);

let hasSounds = false;

/** Heard in the very first turns. */
const FIRST_SOUNDS = Object.values(SoundType).filter((type) => /^(DICE|TURN|PAWN_MOVEMENT)/.test(type));
const SOUND_GAP_MS = 50;

/** While the player still waits for the opponents: a phone stands still for a moment at each new one. */
function prepareSounds() {
  if (inBrowser) return;
  const { sounds } = SoundController.getInstance();
  for (const [at, key] of FIRST_SOUNDS.entries()) setTimeout(() => sounds.get(key)?.prepare?.(), at * SOUND_GAP_MS);
}

/** What every table needs before it is drawn: the board's measures, the sounds and the player's own settings. */
export async function prepareTable() {
  setGameBoardConfig();
  if (!hasSounds) SoundController.getInstance().init();
  hasSounds = true;
  // The first news of the match tells the player's colour: its board is then there at once.
  Asset.loadAsync(BOARDS).catch(() => {});
  await gameTableVariables.loadSettings();
  prepareSounds();
}
