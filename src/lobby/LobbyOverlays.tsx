import { MatchmakingStatusToast } from './MatchmakingStatusToast';
import { StoryTile } from './StoryTile';
import { TaxNotice } from './tds/TaxNotice';

/** An animated tile over the lobby, and notices about taxes and about a running search. */
export const LobbyOverlays = () => (
  <>
    <StoryTile />
    <TaxNotice />
    <MatchmakingStatusToast />
  </>
);
