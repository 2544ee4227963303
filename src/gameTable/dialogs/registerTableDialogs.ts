import { BottomSheet } from '@/platform';
import { tableDialogs } from '@/src/core/dialogs/tableDialogs';
import { ForfeitQuestion } from './ForfeitQuestion';
import { TableSettings } from './TableSettings';

declare global {
  interface TableDialogs {
    FORFEIT: undefined;
    SETTINGS: undefined;
  }
}

// They load with the table: a player who has lost the network must still be able to leave.
tableDialogs.register('FORFEIT', ForfeitQuestion);
tableDialogs.register('SETTINGS', TableSettings);
void BottomSheet.preload();
