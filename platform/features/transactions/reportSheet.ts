import { atLogout } from '@/platform/core/session/atLogout';

/**
 * Who has chosen a report and comes back without it finds the sheet open again. It stays closed once a report is on its
 * way.
 */
let mustReturn = false;

export const reportSheet = {
  chosen: () => {
    mustReturn = true;
  },
  done: () => {
    mustReturn = false;
  },
  /** True once for each choice that came to nothing. */
  takeReturn: () => {
    const isWanted = mustReturn;
    mustReturn = false;
    return isWanted;
  },
};
atLogout(reportSheet.done);
