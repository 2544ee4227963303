import { loadSound } from '@/device/sound';
import type { Sound, SoundSource } from '@/device/sound.types';
import { sounds } from '@/src/sounds/sounds';

export enum SoundType {
  // For a pawn that walks 1 to 6 cells.
  PAWN_MOVEMENT_1 = 'PAWN_MOVEMENT_1',
  PAWN_MOVEMENT_2 = 'PAWN_MOVEMENT_2',
  PAWN_MOVEMENT_3 = 'PAWN_MOVEMENT_3',
  PAWN_MOVEMENT_4 = 'PAWN_MOVEMENT_4',
  PAWN_MOVEMENT_5 = 'PAWN_MOVEMENT_5',
  PAWN_MOVEMENT_6 = 'PAWN_MOVEMENT_6',
  DICE_ROLL = 'DICE_ROLL',
  PAWN_KILL = 'PAWN_KILL',
  PAWN_HOME = 'PAWN_HOME',
  SAFE_ZONE = 'SAFE_ZONE',
  TIMER_END = 'TIMER_END',
  EXTRA_TIME = 'EXTRA_TIME',
  TURN_SWITCH = 'TURN_SWITCH',
}

/** A browser loads them in this order, so the two that every turn needs come first. */
const SOUND_FILES: Record<SoundType, SoundSource> = {
  TURN_SWITCH: sounds['turn_switch.wav'],
  DICE_ROLL: sounds['dice_roll.wav'],
  PAWN_MOVEMENT_1: sounds['pawn_movement_1.wav'],
  PAWN_MOVEMENT_2: sounds['pawn_movement_2.wav'],
  PAWN_MOVEMENT_3: sounds['pawn_movement_3.wav'],
  PAWN_MOVEMENT_4: sounds['pawn_movement_4.wav'],
  PAWN_MOVEMENT_5: sounds['pawn_movement_5.wav'],
  PAWN_MOVEMENT_6: sounds['pawn_movement_6.wav'],
  PAWN_KILL: sounds['pawn_killed.wav'],
  PAWN_HOME: sounds['reaching_home.wav'],
  SAFE_ZONE: sounds['safezone.mp3'],
  TIMER_END: sounds['timer_end.mp3'],
  EXTRA_TIME: sounds['extra_time.wav'],
};

/** Plays the sounds of the table. The key of a sound is its `SoundType` or, for an emoji, the id of the emoji. */
export class SoundController {
  private static instance: SoundController | undefined;

  readonly sounds = new Map<string, Sound>();
  /** Stored here as well as in each sound, so that a sound loaded later is muted too. */
  private isMuted = false;

  static getInstance(): SoundController {
    SoundController.instance ??= new SoundController();
    return SoundController.instance;
  }

  init() {
    for (const [key, file] of Object.entries(SOUND_FILES)) this.setNativeSound(file, key);
  }

  setNativeSound(source: SoundSource, key: string) {
    this.sounds.get(key)?.release();
    this.sounds.delete(key);
    const sound = loadSound(source);
    sound.setVolume(this.isMuted ? 0 : 1);
    this.sounds.set(key, sound);
  }

  /** Adds a downloaded sound. */
  async setCustomSound(address: string, key: string) {
    this.setNativeSound(address, key);
  }

  /** Calls `onEnd` once, with whether the sound played to its end. An unknown key plays nothing and never calls it. */
  playSound(key: string, loop = false, onEnd?: (finished: boolean) => void) {
    const sound = this.sounds.get(key);
    if (!sound) return;
    // Other sounds stop the two warnings of the turn timer. The roll does not, as the player must still pick a pawn.
    if (key !== SoundType.DICE_ROLL) {
      this.stopSound(SoundType.TIMER_END);
      this.stopSound(SoundType.EXTRA_TIME);
    }
    sound.play({ loop, onEnd });
  }

  stopSound(key: string) {
    this.sounds.get(key)?.stop();
  }

  muteSound() {
    this.setMuted(true);
  }

  unMuteSound() {
    this.setMuted(false);
  }

  private setMuted(isMuted: boolean) {
    this.isMuted = isMuted;
    for (const sound of this.sounds.values()) sound.setVolume(isMuted ? 0 : 1);
  }
}
