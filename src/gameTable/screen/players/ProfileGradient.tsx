import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { normalize } from '@/platform';
import type { RootState } from '@/src/core/store';
import { profileGradient } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

/** The glow on the card of the player whose turn it is. Always mounted, and updated after the die, which is urgent. */
export function ProfileGradient({ userHome: seat, playerId }: CardPartProps) {
  const isOnTurn = useDeferredValue(
    useSelector(({ gameTable }: RootState) => gameTable.turnInfo.playerId === playerId),
  );
  const { profileGradientContainer, profileGradientStyle } = gameTableProfileViewType[seat];
  return (
    <View style={[styles.glow, profileGradientContainer, profileGradientStyle, isOnTurn && styles.shown]}>
      <Image source={profileGradient} width={SIZE} height={SIZE} />
    </View>
  );
}

const SIZE = normalize(130);
const styles = StyleSheet.create({ glow: { opacity: 0, pointerEvents: 'none' }, shown: { opacity: 0.3 } });
