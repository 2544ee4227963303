export interface EarnCashParams {
  /** False where another header stands above the screen already. */
  headerShown?: boolean;
  /** Leads to the games. */
  onPressPlayGame?: () => void;
  /** Each time the screen is entered. */
  onLanding?: (() => void) | false;
}
