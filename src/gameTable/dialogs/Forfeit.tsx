import { useSelector } from 'react-redux';
import { type DialogProps, normalize, refreshMoney, Sheet, showToastMessage } from '@/platform';
import { type RootState, store } from '@/src/core/store';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { noteGivenUp } from '@/src/matchmaking/givenUpMatch';
import { Image } from '@/src/ui/Image';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { clientForefiet } from '../engine/line/clientActions';
import { gameAbandoned } from '../events';
import { leaveTableForHome } from '../leaveTable';
import { activeSeating } from '../screen/players/seating';

const UNCLEAR = 'It is unclear whether you have left. The match may go on without you.';

/** Leaving gives the match up, so it is asked first. */
export function Forfeit({ onClose }: DialogProps) {
  const makesWinner = useSelector(({ gameTable }: RootState) => {
    const seating = activeSeating(gameTable);
    // Before the start is announced the opponent may be missing. Who is out already decides nothing by leaving.
    const hasStart = gameTable.gameTimer.startTime !== undefined;
    return hasStart && seating.length === 2 && seating.includes(gameTable.userInfo.playerId ?? 0);
  });
  const leave = () => {
    gameAbandoned();
    const { battleTemplate, battleURL } = store.getState().gameSearch.gameState;
    const isPaid = Boolean(battleTemplate?.entryFee);
    noteGivenUp(battleURL);
    void clientForefiet().then((outcome) => {
      if (outcome === 'unclear') showToastMessage(UNCLEAR);
      if (outcome === 'cancelled' && isPaid) showToastMessage('The match had not begun. Your buy-in is back.');
      // Home may have asked before the fee came back.
      void refreshMoney();
    });
    leaveTableForHome();
  };
  return (
    <Sheet
      picture={<Image source={END_GAME_POPUP.logout} width={normalize(70)} height={normalize(70)} />}
      title={DEFAULT.wantToLeave}
      text={makesWinner ? DEFAULT.opponentWillBeWinner : undefined}
      main={{ title: DEFAULT.continuePlaying, onPress: onClose }}
      second={{ title: DEFAULT.leaveTheGame, onPress: leave }}
      onClose={onClose}
    />
  );
}
