/** A bundled sound (the number that require() returns) or the address of a downloaded one. */
export type SoundSource = number | string;

export interface PlayOptions {
  loop?: boolean;
  /** Called once: with true if the sound played to its end, with false if it was stopped or could not play. */
  onEnd?: (isFinished: boolean) => void;
}

/** One loaded sound. Playing it again starts it from the beginning. */
export interface Sound {
  /** Creates the phone's media player early: during a match this would make animations stutter. Missing in browsers. */
  prepare?(): void;
  play(options?: PlayOptions): void;
  stop(): void;
  setVolume(volume: number): void;
  /** Frees the media player. The sound can't be played afterwards. */
  release(): void;
}

export type LoadSound = (source: SoundSource) => Sound;
