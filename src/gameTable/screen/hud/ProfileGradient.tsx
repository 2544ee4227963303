import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { normalize } from '@/platform';
import type { RootState } from '@/src/app/store';
import { profileGradient } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

/** Light behind the player on turn. */
export function ProfileGradient({ userHome, playerId }: CardPartProps) {
  const isOnTurn = useSelector(({ gameTable }: RootState) => gameTable.turnInfo.playerId === playerId);
  if (!isOnTurn) return null;
  const { profileGradientContainer, profileGradientStyle } = gameTableProfileViewType[userHome];
  return (
    <View style={[styles.light, profileGradientContainer, profileGradientStyle]}>
      <Image source={profileGradient} width={SIZE} height={SIZE} />
    </View>
  );
}

const SIZE = normalize(130);
const styles = StyleSheet.create({ light: { opacity: 0.3, pointerEvents: 'none' } });
