import { StyleSheet, View } from 'react-native';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { useShallowSelector } from '@/src/core/store';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { MixpanelEvents } from '../../events';
import { GlobalTouchController, TouchType } from '../touch/GlobalTouchController';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';
import { getPlayerPosition } from './playerPosition';
import { departureOf, hasBegun } from './seating';

/** The picture on a player's card. A tap opens the emoji panel. Greyed out once the player is out of the match. */
export function ProfileImage({ userHome: seat, playerId }: CardPartProps) {
  const { picture, name, isShown, isOut } = useShallowSelector(({ gameTable }) => ({
    picture: gameTable.players[playerId]?.picture,
    name: gameTable.players[playerId]?.name,
    isShown: hasBegun(gameTable),
    isOut: departureOf(gameTable, playerId) !== undefined,
  }));
  if (!isShown) return null;
  const { profileImageContainerStyle, profileImageStyle } = gameTableProfileViewType[seat];
  const image = { ...profileImageStyle, source: { uri: picture }, borderRadius: profileImageStyle.width / 2 };
  if (isOut) {
    return picture ? (
      <View style={profileImageContainerStyle}>
        {/* A black disc, on which the picture looks dark. */}
        <Image {...image} tintColor="black" />
        <Image {...image} style={styles.faded} />
      </View>
    ) : null;
  }

  const onPress = () => {
    mixpanelEvent(MixpanelEvents.PROFILE_IMAGE_CLICKED, { playerPosition: getPlayerPosition(playerId) });
    GlobalTouchController.getInstance().emitTouchEvent(TouchType.PROFILE_IMAGE, { playerId });
  };
  return (
    <TouchableView style={profileImageContainerStyle} aria-label={name} onPress={onPress}>
      {/* Without a picture, a tap on the empty space still opens the emoji panel. */}
      {picture ? <Image {...image} /> : <View style={profileImageStyle} />}
    </TouchableView>
  );
}

const styles = StyleSheet.create({ faded: { opacity: 0.4, position: 'absolute' } });
