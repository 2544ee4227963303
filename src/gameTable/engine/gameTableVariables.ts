import { isInFront } from '@/device/appState';
import { atLogout } from '@/platform';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { CACHE, cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { pathCoordinates } from './boardGeometry';
import type { TableLine } from './line/TableLine';
import { SoundController } from './SoundController';

/** What the table knows outside the store. Plain values: nobody is told of a change. */
class GameTableVariables {
  // The board on this screen, in points.
  CellWidth = 0;
  GameBoardWidth = 0;
  GameBoardHeight = 0;
  GameBoardTop = 0;
  GameBoardLeft = 0;
  /** From the picture's top to the grid's. */
  GameBoardMargin = 0;
  /** The top-left corner of each position's cell in the grid; entry 0 is position 1. */
  GameBoardAbsolutePositions = [...pathCoordinates];
  TopSafeAreaInset = 0;

  // The match.
  HomePlayerId = 0;
  BattleId = '';
  /** When the latest snapshot came, on this device's clock. */
  GameStateReceivedAt = 0;
  OnGameTableLoader = false;
  OnTournamentEndGameScreen = false;
  GameTableWebsocketManager: TableLine | undefined;
  GamesPlayedInSession = 0;

  // The player's settings, kept in storage.
  AutoRoll = false;
  SoundEnabled = true;
  VibrateEnabled = true;
  private tipsShown = 0;

  /** How many tables the player has left: the first ones show tips. Setting it also stores it. */
  get TipsShownCount() {
    return this.tipsShown;
  }

  set TipsShownCount(count: number) {
    this.tipsShown = count;
    void this.TipsShownCountSetAsync(count);
  }

  // Counted here and not in the components: there the React compiler makes NaN of "+=" on an imported record.
  countTable() {
    this.TipsShownCount += 1;
  }

  countGame() {
    this.GamesPlayedInSession += 1;
  }

  /** For the next player, after a logout has emptied the storage. The board stays as it is. */
  reset() {
    this.BattleId = '';
    this.GameStateReceivedAt = 0;
    this.OnGameTableLoader = false;
    this.OnTournamentEndGameScreen = false;
    this.GameTableWebsocketManager = undefined;
    this.AutoRoll = false;
    this.SoundEnabled = true;
    this.VibrateEnabled = true;
    this.tipsShown = 0;
    SoundController.getInstance().unMuteSound();
  }

  /** Early in each start, and again before a table opens: another player may have signed in. */
  async loadSettings() {
    await Promise.all([
      this.AutoRollGetFromAsync(),
      this.SoundEnabledGetFromAsync(),
      this.VibrateEnabledGetFromAsync(),
      this.TipsShownCountGetFromAsync(),
    ]);
  }

  async AutoRollGetFromAsync() {
    this.AutoRoll = (await cacheGetData(CACHE.AUTO_ROLL)) === 'true';
  }

  async AutoRollSetAsync(isOn: boolean) {
    this.AutoRoll = isOn;
    await cacheStoreData(CACHE.AUTO_ROLL, String(isOn));
  }

  async SoundEnabledGetFromAsync() {
    this.SoundEnabled = (await cacheGetData(CACHE.SOUND_ENABLED)) !== 'false';
    this.applySound();
  }

  async SoundEnabledSetAsync(isOn: boolean) {
    this.SoundEnabled = isOn;
    this.applySound();
    await cacheStoreData(CACHE.SOUND_ENABLED, String(isOn));
    mixpanelEvent(MixpanelEvents.SOUND_TOGGLED, { state: isOn });
  }

  async VibrateEnabledGetFromAsync() {
    this.VibrateEnabled = (await cacheGetData(CACHE.VIBRATE_ENABLED)) !== 'false';
  }

  async VibrateEnabledSetAsync(isOn: boolean) {
    this.VibrateEnabled = isOn;
    await cacheStoreData(CACHE.VIBRATE_ENABLED, String(isOn));
  }

  async TipsShownCountGetFromAsync() {
    this.TipsShownCount = Number.parseInt((await cacheGetData(CACHE.TIPS_SHOWN_COUNT)) || '0', 10) || 0;
  }

  async TipsShownCountSetAsync(count: number) {
    await cacheStoreData(CACHE.TIPS_SHOWN_COUNT, String(count));
  }

  private applySound() {
    const sound = SoundController.getInstance();
    // A table may open while the player is elsewhere. Whoever comes back hears it.
    if (this.SoundEnabled && isInFront()) sound.unMuteSound();
    else sound.muteSound();
  }
}

export const gameTableVariables = new GameTableVariables();
atLogout(() => gameTableVariables.reset());
