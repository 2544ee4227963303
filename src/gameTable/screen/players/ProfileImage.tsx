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

/** The player's picture, greyed out once the player is out. */
export function ProfileImage({ userHome, playerId }: CardPartProps) {
  const { picture, name, isShown, isOut } = useShallowSelector(({ gameTable }) => ({
    picture: gameTable.players[playerId]?.picture,
    name: gameTable.players[playerId]?.name,
    isShown: hasBegun(gameTable),
    isOut: departureOf(gameTable, playerId) !== undefined,
  }));
  if (!isShown) return null;
  const { profileImageContainerStyle, profileImageStyle } = gameTableProfileViewType[userHome];
  const image = { ...profileImageStyle, source: { uri: picture }, borderRadius: profileImageStyle.width / 2 };
  if (isOut) {
    return picture ? (
      <View style={profileImageContainerStyle}>
        <Image {...image} tintColor="black" />
        <Image {...image} style={styles.faded} />
      </View>
    ) : null;
  }

  const press = () => {
    mixpanelEvent(MixpanelEvents.PROFILE_IMAGE_CLICKED, { playerPosition: getPlayerPosition(playerId) });
    GlobalTouchController.getInstance().emitTouchEvent(TouchType.PROFILE_IMAGE, { playerId });
  };
  return (
    <TouchableView style={profileImageContainerStyle} aria-label={name} onPress={press}>
      {/* Without a picture, the empty place still opens the emojis. */}
      {picture ? <Image {...image} /> : <View style={profileImageStyle} />}
    </TouchableView>
  );
}

const styles = StyleSheet.create({ faded: { opacity: 0.4, position: 'absolute' } });
