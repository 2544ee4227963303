import { StyleSheet, View } from 'react-native';
import { normalize, useFetched } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { type TournamentRule, tournamentRules } from '@/src/network/lobbyCalls';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { BulletLine } from '../BulletLine';
import { WhiteButton } from '../WhiteButton';

/** Returns undefined if the request fails, or if the file host responds with a web page instead of the list. */
async function fetchRules() {
  const result = await tournamentRules();
  return !result.isError && Array.isArray(result.data) ? result.data : undefined;
}

/** The "Rules & Terms" tab of a tournament's details. All tournaments have the same rules. */
export function TournamentRules() {
  const { fetched, retry } = useFetched(fetchRules);
  if (fetched.state === 'loading') {
    return (
      <View style={styles.centre}>
        <LottieView source={lottieUrl.zariViruzezeLoader} loop style={styles.loader} />
      </View>
    );
  }
  if (fetched.state === 'failed') {
    return (
      <View style={styles.centre}>
        <Text fontSize={14}>The rules could not be loaded.</Text>
        <WhiteButton text="Retry" onPress={retry} />
      </View>
    );
  }
  return (
    <View style={styles.list}>
      {fetched.value.map((rule, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order of the rules never changes.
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
