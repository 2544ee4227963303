/** Whether the running scripts may come from an over-the-air update. If not, `bundles.ts` need not be loaded. */
export const mayRunBundle = (): boolean => true;
