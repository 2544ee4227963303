import { NETWORK_TOAST } from '@/src/network/enumerations';

const { WEAK_INTERNET, NO_INTERNET, INTERNET_IS_BACK, APP_STATE_CHANGE, NONE } = NETWORK_TOAST;

interface NetworkReport {
  networkToastType: string;
  /** If set, the report only counts while this toast is shown. */
  targetNetworkToast?: string;
  p99?: number;
  pingThreshold?: number;
}

/** In milliseconds. */
interface NetworkToastTimes {
  /** How long the connection must be lost before that is shown. */
  showNoInternet: number;
  hideWeakInternet: number;
  hideInternetIsBack: number;
}

export interface NetworkToastState {
  toast: NETWORK_TOAST;
  /** The toast that follows automatically, unless another report arrives first. */
  next?: { toast: NETWORK_TOAST; afterMs: number };
}

export function onNetworkReport(
  state: NetworkToastState,
  { networkToastType, targetNetworkToast }: NetworkReport,
  times: NetworkToastTimes,
): NetworkToastState {
  const { toast, next } = state;
  if (targetNetworkToast) {
    if (targetNetworkToast !== toast || next) return state;
    return { toast, next: { toast: networkToastType as NETWORK_TOAST, afterMs: times.hideWeakInternet } };
  }
  switch (networkToastType) {
    case WEAK_INTERNET:
    case APP_STATE_CHANGE:
      return { toast: networkToastType };
    case NO_INTERNET:
      // Every failed attempt to connect sends this report again, but the time counts from the first one.
      if (toast === NO_INTERNET || next?.toast === NO_INTERNET) return state;
      return {
        // The message that the connection is back is no longer true.
        toast: toast === INTERNET_IS_BACK ? NONE : toast,
        next: { toast: NO_INTERNET, afterMs: times.showNoInternet },
      };
    case INTERNET_IS_BACK:
      if (toast === NONE || toast === WEAK_INTERNET) return { toast };
      return { toast: INTERNET_IS_BACK, next: { toast: NONE, afterMs: times.hideInternetIsBack } };
    default:
      return state;
  }
}
