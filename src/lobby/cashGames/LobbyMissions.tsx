import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { gone } from '@/device/gone';
import { EVENTS, MissionCrossSellCards, normalize, triggerEvent, useKeptRoom } from '@/platform';

const PAGE = 'Casual';

/** At each visit the missions may stand otherwise: battles have been played. */
export const lookForMissions = () => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, PAGE);

/** The lobby's missions, in one row among the battles. */
export function LobbyMissions() {
  const [isEmpty, setEmpty] = useState(false);
  const isKept = useKeptRoom(isEmpty);
  useFocusEffect(useCallback(lookForMissions, []));
  return (
    <View collapsable={false} style={isKept ? styles.row : gone}>
      <MissionCrossSellCards page={PAGE} onSetMissions={(hasMissions) => setEmpty(!hasMissions)} />
    </View>
  );
}

const styles = StyleSheet.create({
  // To the edges of the window, and as high as a card before there is one.
  row: { height: normalize(52) + 2, marginHorizontal: -normalize(16) },
});
