export const NoSystemBars = () => null;
