import { MatchmakingStatusToast } from './MatchmakingStatusToast';
import { TaxNotice } from './tds/TaxNotice';

/** What the lobby has to tell beside its games. */
export const Notices = () => (
  <>
    <TaxNotice />
    <MatchmakingStatusToast />
  </>
);
