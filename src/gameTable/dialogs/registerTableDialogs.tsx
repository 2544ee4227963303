import { type DialogProps, Sheet } from '@/platform';
import { tableDialogs } from '@/src/core/dialogs/tableDialogs';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { leaveTableForHome } from '../leaveTable';
import { VuzuvEzeziModal } from '../result/VuzuvEzeziModal';
import { EndGameModal } from './EndGameModal';
import { Forfeit } from './Forfeit';
import { GamePlayRules } from './GamePlayRules';
import { GameResult } from './GameResult';
import type { LOADER_ITEM } from './LOADER_ITEM';
import { Loader } from './Loader';
import { MatchCancelled } from './MatchCancelled';
import { type NoInternetInfo, NoInternetPopup } from './NoInternetPopup';
import { PoorInternet } from './PoorInternet';
import { RNGCertificate } from './settings/RNGCertificate';
import { Security } from './settings/Security';
import { SettingsContainer } from './settings/SettingsContainer';

declare global {
  /** What has to be passed to open each dialog. */
  interface TableDialogs {
    LOADER: LOADER_ITEM;
    POOR_INTERNET: { text?: string } | undefined;
    FORFEIT: undefined;
    OPPONENT_FORFEIT: undefined;
    OPPONENT_AUTO_FORFEIT: undefined;
    INACTIVE: undefined;
    GAME_PLAY_RULES: undefined;
    SECURITY: undefined;
    RNG_CERTIFICATE: undefined;
    SETTINGS: undefined;
    GAME_RESULT: undefined;
    /** The match whose prize may be moved to the game balance. Needed once the table has cleared the match's id. */
    VUZUVEZEZI: { battleId?: string } | undefined;
    MATCH_CANCELLED_NETWORK: undefined;
    GAME_TABLE_NO_INTERNET: NoInternetInfo;
  }
}

// These dialogs load with the table, not on demand: a player who has lost the network must still be able to leave.
const { register } = tableDialogs;
register('LOADER', Loader);
register('POOR_INTERNET', PoorInternet);
register('FORFEIT', Forfeit);
register('OPPONENT_FORFEIT', ({ onClose }: DialogProps) => (
  <EndGameModal onClose={onClose} labelText={DEFAULT.opponentForfeitLabel} />
));
register('OPPONENT_AUTO_FORFEIT', ({ onClose }: DialogProps) => (
  <EndGameModal onClose={onClose} labelText={DEFAULT.opponentAutoForfeitLabel} />
));
register('INACTIVE', ({ onClose }: DialogProps) => (
  <EndGameModal onClose={onClose} labelText={DEFAULT.inactive} onTextButtonPress={leaveTableForHome} />
));
register('GAME_PLAY_RULES', GamePlayRules);
register('SECURITY', Security);
register('RNG_CERTIFICATE', RNGCertificate);
register('SETTINGS', SettingsContainer);
register('GAME_RESULT', GameResult);
register('VUZUVEZEZI', VuzuvEzeziModal);
register('MATCH_CANCELLED_NETWORK', MatchCancelled);
register('GAME_TABLE_NO_INTERNET', NoInternetPopup);
// Several of these dialogs use `Sheet`, which would otherwise load only when the first of them opens.
void Sheet.preload();
