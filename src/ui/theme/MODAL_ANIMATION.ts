// Currently unused: a `Sheet` has its own animation.

export const MODAL_ANIMATION_IN = { from: { opacity: 0, scale: 0.9 }, to: { opacity: 1, scale: 1 } } as const;
export const MODAL_ANIMATION_OUT = { from: { opacity: 1, scale: 1 }, to: { opacity: 0, scale: 0.9 } } as const;
