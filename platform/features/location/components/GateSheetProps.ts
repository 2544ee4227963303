import type { LocationCheckSource } from '@/platform/core/location/locationVerdict';
import type { GateSheet } from '../gateFlow';

export interface GateSheetProps {
  sheet: GateSheet;
  source: LocationCheckSource;
  isBusy: boolean;
  isOpen: boolean;
}
