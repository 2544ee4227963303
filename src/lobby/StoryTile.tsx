import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { hiddenStyle } from '@/device/hiddenStyle';
import { AnimatedTile, normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';

const MARGIN = normalize(10);
const TILE = { height: normalize(160), width: normalize(120) };

/** An animated tile that opens stories or a video. It can be moved, but not over Home's header or bottom bar. */
export function StoryTile() {
  const [lobbySize, setLobbySize] = useState<{ width: number; height: number }>();
  const [isClosed, setClosed] = useState(false);
  // The floating card of a contest or tournament appears in the same place, and is more important.
  const hasFloatingCard = useShallowSelector(
    ({ cashGame, tournament }) => cashGame.activeTemplateIdForWidget !== '' || tournament.showFloatingInfo,
  );
  if (isClosed) return null;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // In browsers, the size is 0 while another tab of Home's bottom bar is open.
    if (layout.height > 0) setLobbySize({ width: Math.round(layout.width), height: Math.round(layout.height) });
  };
  return (
    <View onLayout={measure} style={styles.lobby}>
      {lobbySize && (
        <View style={hasFloatingCard ? hiddenStyle : styles.lobby}>
          <AnimatedTile
            // The tile reads its bounds only when it is mounted, so mount it again if they change.
            key={`${lobbySize.width} ${lobbySize.height}`}
            source="gameLobby"
            shouldTileBeMovable
            positionX={lobbySize.width - TILE.width - MARGIN}
            positionY={lobbySize.height - TILE.height - MARGIN}
            maxX={lobbySize.width}
            maxY={lobbySize.height}
            onClosePressed={() => setClosed(true)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Without `zIndex: 0`, the tile would cover the lobby's other overlays on phones.
  lobby: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 0 },
});
