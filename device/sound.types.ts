/** A packaged sound (the number that require() gives) or the address of a downloaded one. */
export type SoundSource = number | string;

export interface PlayOptions {
  loop?: boolean;
  /** Called once: true when it played to its end, false when it was stopped or could not play. */
  onEnd?: (finished: boolean) => void;
}

export interface Sound {
  /** On phones the first play else holds up whatever moves just then. Browsers need nothing of the kind. */
  prepare?(): void;
  play(options?: PlayOptions): void;
  stop(): void;
  setVolume(volume: number): void;
  release(): void;
}

export type LoadSound = (source: SoundSource) => Sound;
