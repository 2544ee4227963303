import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { type TournamentRule, tournamentRules } from '@/src/network/lobbyCalls';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { BulletLine } from '../BulletLine';
import { WhiteButton } from '../WhiteButton';

/** The rules as they stand on the file host; a page in place of the list is a failure. */
export function TournamentRules() {
  const [rules, setRules] = useState<TournamentRule[] | 'loading' | 'failed'>('loading');
  useEffect(() => {
    if (rules !== 'loading') return;
    let isWanted = true;
    void tournamentRules().then((result) => {
      if (isWanted) setRules(!result.isError && Array.isArray(result.data) ? result.data : 'failed');
    });
    return () => {
      isWanted = false;
    };
  }, [rules]);
  if (rules === 'loading') {
    return (
      <View style={styles.centre}>
        <LottieView source={lottieUrl.zariViruzezeLoader} loop style={styles.loader} />
      </View>
    );
  }
  if (rules === 'failed') {
    return (
      <View style={styles.centre}>
        <Text fontSize={14}>The rules could not be loaded.</Text>
        <WhiteButton text="Retry" onPress={() => setRules('loading')} />
      </View>
    );
  }
  return (
    <View style={styles.list}>
      {rules.map((rule, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rules never change places.
        <Rule key={index} {...rule} />
      ))}
    </View>
  );
}

function Rule({ type, value, number }: TournamentRule) {
  switch (type) {
    case 'HEADER':
      return (
        <Text role="heading" fontSize={16} weight="semibold" style={styles.header}>
          {value}
        </Text>
      );
    case 'POINT':
      return <BulletLine text={value} />;
    case 'NUMBER':
      return <BulletLine text={value} bullet={number} />;
    default:
      return (
        <Text fontSize={13} color={COLORS.White7}>
          {value}
        </Text>
      );
  }
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', gap: normalize(16), padding: normalize(32) },
  loader: { height: normalize(16), width: normalize(16) },
  list: { gap: normalize(8), padding: normalize(16), paddingTop: 0 },
  header: { marginTop: normalize(12) },
});
