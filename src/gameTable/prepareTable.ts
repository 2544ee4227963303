import { Asset } from 'expo-asset';
import { boardImports } from '@/src/images/tableImages';
import { gameTableVariables } from './engine/gameTableVariables';
import { SoundController } from './engine/SoundController';
import { setGameBoardConfig } from './setGameBoardConfig';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;
const BOARDS = [greenHome, yellowHome, blueHome, redHome].map(({ gameBoard }) => gameBoard);

let hasSounds = false;

/** What every table needs before it is drawn: the board's measures, the sounds and the player's own settings. */
export async function prepareTable() {
  setGameBoardConfig();
  if (!hasSounds) SoundController.getInstance().init();
  hasSounds = true;
  // The first news of the match tells the player's colour: its board is then there at once.
  Asset.loadAsync(BOARDS).catch(() => {});
  await gameTableVariables.loadSettings();
}
