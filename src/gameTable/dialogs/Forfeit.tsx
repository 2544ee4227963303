import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type DialogProps, normalize, showToastMessage } from '@/platform';
import type { RootState } from '@/src/core/store';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { Button } from '@/src/ui/Button';
import { GTPopupModal } from '@/src/ui/dialogs/GTPopupModal';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { clientForefiet } from '../engine/clientActions';
import { gameAbandoned } from '../events';
import { leaveTableForHome } from '../leaveTable';
import { activeSeating } from '../screen/hud/seating';

/** Leaving gives the match up, so it is asked first. */
export function Forfeit({ onClose }: DialogProps) {
  const isDuel = useSelector(({ gameTable }: RootState) => {
    const seating = activeSeating(gameTable);
    // Who is out already decides nothing by leaving.
    return seating.length === 2 && seating.includes(gameTable.userInfo.playerId ?? 0);
  });
  const leave = () => {
    gameAbandoned();
    void clientForefiet().then((isHeard) => {
      if (!isHeard) showToastMessage('You are offline, so the match goes on without you.');
    });
    leaveTableForHome();
  };
  return (
    <GTPopupModal onClose={onClose}>
      <View style={styles.panel}>
        <Image source={END_GAME_POPUP.logout} width={normalize(70)} height={normalize(70)} />
        <Text role="heading" fontSize={20} weight="semibold" textAlign="center" style={styles.title}>
          {DEFAULT.wantToLeave}
        </Text>
        {isDuel && (
          <Text fontSize={12} color={COLORS.White5} textAlign="center">
            {DEFAULT.opponentWillBeWinner}
          </Text>
        )}
        <View style={styles.buttons}>
          <Button
            type="WHITE"
            text={DEFAULT.leaveTheGame}
            textColor={COLORS.Black}
            height={48}
            fontSize={16}
            onPress={leave}
          />
          <Button text={DEFAULT.continuePlaying} height={48} fontSize={16} onPress={onClose} />
        </View>
      </View>
    </GTPopupModal>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', padding: normalize(20) },
  title: { marginTop: normalize(24) },
  buttons: { alignSelf: 'stretch', gap: normalize(16), marginTop: normalize(16) },
});
