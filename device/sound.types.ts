/** A bundled sound (the number that require() returns) or the address of a downloaded one. */
export type SoundSource = number | string;

export interface PlayOptions {
  loop?: boolean;
  /** Called once: true when it played to its end, false when it was stopped or could not play. */
  onEnd?: (finished: boolean) => void;
}

export interface Sound {
  /** Creates the native player early, because at the first play it would make animations stutter. Only on phones. */
  prepare?(): void;
  play(options?: PlayOptions): void;
  stop(): void;
  setVolume(volume: number): void;
  release(): void;
}

export type LoadSound = (source: SoundSource) => Sound;
