import { MatchmakingStatusToast } from './MatchmakingStatusToast';
import { StoryTile } from './StoryTile';
import { TaxNotice } from './tds/TaxNotice';

/** Everything that appears over the lobby: an animated tile, a notice about taxes, and one about a running search. */
export const LobbyOverlays = () => (
  <>
    <StoryTile />
    <TaxNotice />
    <MatchmakingStatusToast />
  </>
);
