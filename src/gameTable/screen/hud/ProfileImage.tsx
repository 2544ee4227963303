import { View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/src/app/store';
import { Image } from '@/src/ui/Image';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

export function ProfileImage({ userHome, playerId }: CardPartProps) {
  const picture = useSelector(({ gameTable }: RootState) => gameTable.players[playerId]?.picture);
  const { profileImageContainerStyle, profileImageStyle } = gameTableProfileViewType[userHome];
  const { width, height } = profileImageStyle;
  return (
    <View style={profileImageContainerStyle}>
      {picture && <Image source={{ uri: picture }} width={width} height={height} />}
    </View>
  );
}
