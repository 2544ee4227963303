/** The table's sounds, by the names that the sound controller uses. */
export const sounds = {
  'pawn_movement_1.wav': require('./files/pawn_movement_1.wav') as number,
  'pawn_movement_2.wav': require('./files/pawn_movement_2.wav') as number,
  'pawn_movement_3.wav': require('./files/pawn_movement_3.wav') as number,
  'pawn_movement_4.wav': require('./files/pawn_movement_4.wav') as number,
  'pawn_movement_5.wav': require('./files/pawn_movement_5.wav') as number,
  'pawn_movement_6.wav': require('./files/pawn_movement_6.wav') as number,
  'dice_roll.wav': require('./files/dice_roll.wav') as number,
  'pawn_killed.wav': require('./files/pawn_killed.wav') as number,
  'reaching_home.wav': require('./files/reaching_home.wav') as number,
  'safezone.mp3': require('./files/safezone.mp3') as number,
  'timer_end.mp3': require('./files/timer_end.mp3') as number,
  'extra_time.wav': require('./files/extra_time.wav') as number,
  'turn_switch.wav': require('./files/turn_switch.wav') as number,
};

export type SoundFile = keyof typeof sounds;
