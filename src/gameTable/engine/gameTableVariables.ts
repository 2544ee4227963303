import { isInForeground } from '@/device/appState';
import { atLogout } from '@/platform';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { CACHE, cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { pathCoordinates } from './boardGeometry';
import type { TableConnection } from './connection/TableConnection';
import { SoundController } from './SoundController';

/** The table's state outside the store. These are plain values: components don't re-render when they change. */
class GameTableVariables {
  // The board's size and place on this screen. `setGameBoardConfig` sets all but the last, which is always 0.
  CellWidth = 0;
  GameBoardWidth = 0;
  GameBoardHeight = 0;
  GameBoardTop = 0;
  GameBoardLeft = 0;
  /** Distance from the top of the board's picture to the top of its grid. */
  GameBoardMargin = 0;
  /** The top-left corner of each position's cell in the grid; entry 0 is position 1. */
  GameBoardAbsolutePositions = [...pathCoordinates];
  TopSafeAreaInset = 0;

  // The current match.
  /** The player of this device. */
  HomePlayerId = 0;
  BattleId = '';
  /** When the latest snapshot arrived, on this device's clock. */
  GameStateReceivedAt = 0;
  // Whether these screens are open, which report the connection's state to analytics (`emitNetworkEvent`).
  OnGameTableLoader = false;
  OnTournamentEndGameScreen = false;
  GameTableWebsocketManager: TableConnection | undefined;
  /** Matches since the app was started, for statistics about the device. */
  GamesPlayedInSession = 0;

  // The player's settings. `…GetFromAsync` reads one from storage, `…SetAsync` changes and stores it.
  AutoRoll = false;
  SoundEnabled = true;
  VibrateEnabled = true;
  private tipsShown = 0;

  /** How many matches the player has seen. Tips are shown in the first ones. Setting the count also stores it. */
  get TipsShownCount() {
    return this.tipsShown;
  }

  set TipsShownCount(count: number) {
    this.tipsShown = count;
    void this.TipsShownCountSetAsync(count);
  }

  // Counted here and not in components, where the React Compiler turns "+=" on an imported object into NaN.
  countMatchForTips() {
    this.TipsShownCount += 1;
  }

  countMatchOfSession() {
    this.GamesPlayedInSession += 1;
  }

  /** Resets the settings and the match for the next user. The board's dimensions stay valid. */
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

  /** Called when the app starts, and again before a table opens, since another user may have signed in. */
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
    // If a table opens while the app is in the background, its sounds stay off until the player returns.
    if (this.SoundEnabled && isInForeground()) sound.unMuteSound();
    else sound.muteSound();
  }
}

export const gameTableVariables = new GameTableVariables();
atLogout(() => gameTableVariables.reset());
