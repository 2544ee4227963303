import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { EVENTS, MissionCrossSellCards, normalize, triggerEvent, useReservedSpace } from '@/platform';

/** Selects the missions that belong to this game. */
const PAGE = 'Casual';

/** Makes `MissionCrossSellCards` reload. Called each time the lobby opens, as the player may have played battles. */
export const refreshMissions = () => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, PAGE);

/** The player's missions, in a row between the battles. */
export function LobbyMissions() {
  const [isEmpty, setEmpty] = useState(false);
  // Keeps the space while the missions load, so that the battles below don't move.
  const hasSpace = useReservedSpace(isEmpty);
  useFocusEffect(useCallback(refreshMissions, []));
  return (
    // Hidden instead of removed, as the cards load the missions themselves.
    <View collapsable={false} style={hasSpace ? styles.row : hiddenStyle}>
      <MissionCrossSellCards page={PAGE} onSetMissions={(hasMissions) => setEmpty(!hasMissions)} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Extends to the edges of the window, and is as tall as a card even before there is one.
  row: { height: normalize(52) + 2, marginHorizontal: -normalize(16) },
});
