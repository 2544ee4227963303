/** Dialogs that introduce a feature to new players: whether each is shown, and how many times in total. */
export const ftuxConfig = {
  /** Explains contests that start at a fixed time. */
  KESTRIN_INTRO: { enabled: false, maxCount: 1 },
  INSTANT_CONTEST_INTRO: { enabled: false, maxCount: 1 },
  EMOJI: { enabled: true, maxCount: 1 },
};

export type FtuxConfig = Partial<Record<string, { enabled: boolean; maxCount: number }>>;
