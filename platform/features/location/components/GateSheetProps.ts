import type { LocationCheckSource } from '@/platform/core/location/locationVerdict';
import type { GateSheet } from '../gateFlow';

export interface GateSheetProps {
  sheet: GateSheet;
  /** The flow that needs the check, such as a deposit. */
  source: LocationCheckSource;
  /** A task of the check is running, so the button shows a spinner. */
  isBusy: boolean;
  isOpen: boolean;
}
