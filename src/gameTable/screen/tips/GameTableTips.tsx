import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import type { RootState } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { GameTip } from '../../engine/GameTableState';
import { tipsQueue } from '../../engine/tipsQueue';
import { TOP_ROW_ICON, useTopRowTop } from '../topRow/topRowMetrics';

/** A strip below the top buttons with the tips that the server sends, one after another, each for `tip.duration`. */
export function GameTableTips() {
  const hasQueuedTips = useSelector(({ gameTable }: RootState) => gameTable.triggerTipsQueue);
  const top = useTopRowTop() + TOP_ROW_ICON + normalize(4);
  const [tip, setTip] = useState<GameTip>();
  useAnnounced(tip?.message ?? '');
  useEffect(() => {
    if (tip) {
      const timer = setTimeout(() => setTip(tipsQueue.dequeue()), tip.duration);
      return () => clearTimeout(timer);
    }
    if (!hasQueuedTips) return;
    const next = tipsQueue.dequeue();
    if (next) setTip(next);
    else sendAction(GAME_TABLE_ACTIONS.TRIGGER_TIPS_QUEUE_DISPLAY, false);
  }, [tip, hasQueuedTips]);

  if (!tip) return null;
  return (
    <View style={[styles.place, { top }]}>
      <Text role="status" fontSize={12} style={styles.strip}>
        <Text fontSize={12} weight="bold" color={COLORS.Yellow2}>
          {'TIPS  '}
        </Text>
        {tip.message}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    alignItems: 'center',
    left: normalize(18),
    pointerEvents: 'none',
    position: 'absolute',
    right: normalize(18),
    // On a short screen the tip covers the clock.
    zIndex: 2,
  },
  strip: {
    backgroundColor: 'rgba(0, 0, 0, 0.85)',
    borderRadius: normalize(18),
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(6),
    textAlign: 'center',
  },
});
