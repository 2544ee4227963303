import NetInfo from '@react-native-community/netinfo';

/**
 * Tells now, and at each change, whether the line costs by the megabyte: mobile data does, and any Wi-Fi that the phone's
 * settings call metered. Where there is none, nothing is free.
 */
export const onCostlyLine = (tell: (isCostly: boolean) => void): (() => void) =>
  NetInfo.addEventListener(({ details }) => tell(details?.isConnectionExpensive ?? true));
