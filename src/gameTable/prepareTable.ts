import { gameTableVariables } from './engine/gameTableVariables';
import { SoundController } from './engine/SoundController';
import { setGameBoardConfig } from './setGameBoardConfig';

let hasSounds = false;

/** What every table needs before it is drawn: the board's measures, the sounds and the player's own settings. */
export async function prepareTable() {
  setGameBoardConfig();
  if (!hasSounds) SoundController.getInstance().init();
  hasSounds = true;
  await gameTableVariables.loadSettings();
}
