import { type RouteProp, useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import type { EarnCashParams } from './routes';

/** What there is to earn beside the games. */
export function EarnCash({ route }: { route: RouteProp<{ EarnCash: EarnCashParams | undefined }> }) {
  const { onPressPlayGame, onLanding } = route.params ?? {};
  useFocusEffect(
    useCallback(() => {
      if (onLanding) onLanding();
    }, [onLanding]),
  );
  const play = onPressPlayGame && {
    title: languagesJson.getValue('myGamesNoData', 'playNow'),
    onPress: onPressPlayGame,
  };
  return (
    <EmptyPage
      icon="lightning"
      title={languagesJson.getValue('headerTitle', 'earnCash')}
      text="There are no offers for you right now."
      action={play}
    />
  );
}
