/** A page cannot hide the system bars by itself. */
export const NoSystemBars = () => null;
