import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { isFreeApp, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { rupeeText } from '../performance';
import { TwoLineInfo } from './TwoLineInfo';

const text = textsOf('profileNew');
const NOT_LOADED = '–';

interface Props {
  /** Undefined until it has loaded. The server may leave out the number of games. */
  summary?: { gamesplayed?: number; winning: number };
  onShare: () => void;
}

/** A row of the profile with the total number of games and winnings, and a button to share them. */
export function WinningsRow({ summary, onShare }: Props) {
  const lacksGameCount = summary && summary.gamesplayed === undefined;
  return (
    <View style={styles.row}>
      {!lacksGameCount && (
        <TwoLineInfo
          isLight
          type="GAMES_PLAYED"
          title={summary?.gamesplayed ?? NOT_LOADED}
          label={text('totalGamesPlayed')}
          customStyle={styles.figure}
        />
      )}
      {!isFreeApp() && (
        <>
          <TwoLineInfo
            isLight
            type="WINNING"
            title={summary ? rupeeText(summary.winning) : NOT_LOADED}
            label={text('totalWinnings')}
            customStyle={styles.money}
          />
          {/* In the Play Store edition, winnings can't be shared. */}
          {!isPaidPlaystoreFlavour() && (
            <OpacitySurface aria-label="Share" onPress={onShare} style={styles.share}>
              <MoreIcon name="share-network" size={normalize(20)} />
            </OpacitySurface>
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(8),
    padding: normalize(12),
  },
  figure: { flex: 5 },
  money: { flex: 6 },
  share: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: 24,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
});
