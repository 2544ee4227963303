import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { liveRegion, useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { MATCH_MAKING } from '@/src/ui/texts/MATCH_MAKING';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { searchStarted, searchTimeOver } from './events';
import { SearchCountDown } from './SearchCountDown';
import { isMatched } from './searchReaction';

interface Props {
  battleId: number | string;
  /** Whether there is no entry fee, and so no warning that it can be lost. */
  isFreeGame: boolean;
}

/** Shows the progress of a battle's search: the time left, or that a match was found. */
export function FooterView({ battleId, isFreeGame }: Props) {
  const { status, endTs } = useShallowSelector(({ gameSearch }) => ({
    status: gameSearch.status,
    endTs: gameSearch.gameState.endTs ?? '0',
  }));
  useAnnounced(status === 'SEARCHING' ? MATCH_MAKING.searching.title : isMatched(status) ? 'Match found' : '');
  return (
    <View style={styles.footer} {...liveRegion}>
      {status === 'SEARCHING' && (
        <BattleFooterTimer key={endTs} endTs={endTs} battleId={battleId} isFreeGame={isFreeGame} />
      )}
      {isMatched(status) && (
        <Text fontSize={16} weight="semibold">
          Match found loading the game...
        </Text>
      )}
      {(status === 'NONE' || status === 'IDLE') && <Text fontSize={16}>Loading ...</Text>}
    </View>
  );
}

function BattleFooterTimer({ endTs, battleId, isFreeGame }: Props & { endTs: string }) {
  // In this event, `isInstant` is false only for contests that start at a fixed time.
  const trackStart = useEffectEvent(() => searchStarted({ isInstant: true, endTime: endTs }));
  useEffect(() => trackStart(), []);
  return (
    <>
      <Row contentGravity="center">
        <Text fontSize={16} weight="semibold">
          {MATCH_MAKING.searching.title}
        </Text>
        <SearchCountDown endTime={Number(endTs)} prefix=" " onTimerEnd={() => searchTimeOver(battleId)} />
      </Row>
      {!isFreeGame && (
        <Text fontSize={12} textAlign="center" color={DEFAULT_LOBBY_THEME.match_making.desc}>
          {MATCH_MAKING.searching.desc}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', gap: normalize(8), justifyContent: 'center', minHeight: normalize(72) },
});
