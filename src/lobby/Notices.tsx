import { MatchmakingStatusToast } from './MatchmakingStatusToast';
import { StoryTile } from './StoryTile';
import { TaxNotice } from './tds/TaxNotice';

/** What the lobby shows besides its games. */
export const Notices = () => (
  <>
    <StoryTile />
    <TaxNotice />
    <MatchmakingStatusToast />
  </>
);
