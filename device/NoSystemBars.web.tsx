/** A page cannot hide the system bars. */
export const NoSystemBars = () => null;
