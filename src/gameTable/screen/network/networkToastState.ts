import { NETWORK_TOAST } from '@/src/network/enumerations';

const { WEAK_INTERNET, NO_INTERNET, INTERNET_IS_BACK, APP_STATE_CHANGE, NONE } = NETWORK_TOAST;

interface NetworkReport {
  networkToastType: string;
  /** If set, the report is ignored unless this message is shown. */
  targetNetworkToast?: string;
}

/** In milliseconds. */
interface NetworkToastTimes {
  /** How long the connection must be lost before the player is told. */
  showNoInternet: number;
  /** How long the message about a weak connection stays after a quick response. */
  hideWeakInternet: number;
  hideInternetIsBack: number;
}

export interface NetworkToastState {
  toast: NETWORK_TOAST;
  /** The message that replaces it after a while, unless another report prevents that. */
  next?: { toast: NETWORK_TOAST; afterMs: number };
}

/** Returns the message to show after a report. Short losses of the connection go unnoticed. */
export function onNetworkReport(
  state: NetworkToastState,
  { networkToastType, targetNetworkToast }: NetworkReport,
  times: NetworkToastTimes,
): NetworkToastState {
  const { toast, next } = state;
  if (targetNetworkToast) {
    // A quick response: the message about a weak connection disappears after a while.
    if (targetNetworkToast !== toast || next) return state;
    return { toast, next: { toast: networkToastType as NETWORK_TOAST, afterMs: times.hideWeakInternet } };
  }
  switch (networkToastType) {
    case WEAK_INTERNET:
    // The player has returned to the app, and the table reconnects. Only the end of this is shown: INTERNET_IS_BACK.
    case APP_STATE_CHANGE:
      return { toast: networkToastType };
    case NO_INTERNET:
      // Every failed attempt to connect sends this report again, but the time counts from the first one.
      if (toast === NO_INTERNET || next?.toast === NO_INTERNET) return state;
      return {
        // Hide the message that the connection is back immediately, since it is no longer true.
        toast: toast === INTERNET_IS_BACK ? NONE : toast,
        next: { toast: NO_INTERNET, afterMs: times.showNoInternet },
      };
    case INTERNET_IS_BACK:
      // If the loss itself has not been shown, don't show its end either.
      if (toast === NONE || toast === WEAK_INTERNET) return { toast };
      return { toast: INTERNET_IS_BACK, next: { toast: NONE, afterMs: times.hideInternetIsBack } };
    default:
      return state;
  }
}
