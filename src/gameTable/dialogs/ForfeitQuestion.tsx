import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type DialogProps, normalize, showToastMessage } from '@/platform';
import type { RootState } from '@/src/core/store';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { clientForefiet } from '../engine/clientActions';
import { leaveTableForHome } from '../leaveTable';
import { activeSeating } from '../screen/hud/seating';
import { TableSheet } from './TableSheet';

/** Leaving gives the match up, so it is asked first. */
export function ForfeitQuestion({ onClose }: DialogProps) {
  const isDuel = useSelector(({ gameTable }: RootState) => {
    const seating = activeSeating(gameTable);
    // Who is out already decides nothing by leaving.
    return seating.length === 2 && seating.includes(gameTable.userInfo.playerId ?? 0);
  });
  const leave = () => {
    void clientForefiet().then((isHeard) => {
      if (!isHeard) showToastMessage('You are offline, so the match goes on without you.');
    });
    leaveTableForHome();
  };
  return (
    <TableSheet onClose={onClose}>
      <View style={styles.panel}>
        <Image source={END_GAME_POPUP.logout} width={normalize(72)} height={normalize(72)} />
        <Text role="heading" fontSize={18} weight="semibold" textAlign="center">
          {DEFAULT.wantToLeave}
        </Text>
        {isDuel && (
          <Text fontSize={13} color={COLORS.White7} textAlign="center">
            {DEFAULT.opponentWillBeWinner}
          </Text>
        )}
        <View style={styles.buttons}>
          <Button text={DEFAULT.continuePlaying} height={48} fontSize={15} onPress={onClose} />
          <Button type="OPAQUE" text={DEFAULT.leaveTheGame} height={48} fontSize={15} onPress={leave} />
        </View>
      </View>
    </TableSheet>
  );
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: normalize(8),
    padding: normalize(20),
  },
  buttons: { alignSelf: 'stretch', gap: normalize(10), marginTop: normalize(12) },
});
