import { NETWORK_TOAST } from '@/src/network/enumerations';

const { WEAK_INTERNET, NO_INTERNET, INTERNET_IS_BACK, APP_STATE_CHANGE, NONE } = NETWORK_TOAST;

interface NetworkReport {
  networkToastType: string;
  /** The report only counts while this toast is shown. */
  targetNetworkToast?: string;
  p99?: number;
  pingThreshold?: number;
}

/** In milliseconds. */
interface NetworkToastTimes {
  /** How long a line must be lost before it is worth a word. */
  showNoInternet: number;
  hideWeakInternet: number;
  hideInternetIsBack: number;
}

export interface NetworkToastState {
  toast: NETWORK_TOAST;
  /** What follows by itself unless another report comes first. */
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
      // Every failed attempt to connect reports again; the time counts from the first.
      if (toast === NO_INTERNET || next?.toast === NO_INTERNET) return state;
      return {
        // No longer true.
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
