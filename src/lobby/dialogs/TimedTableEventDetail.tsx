import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize, Sheet } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GradAngleView } from '@/src/ui/GradAngleView';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { htmlParts } from './htmlParts';

export type TimedTableInfo = Pick<NonNullable<BattleTile['scheduledData']>, 'eventName' | 'eventDesc' | 'eventNameBg'>;

/** Describes the event for which a timed table is open. Currently, nothing opens this dialog. */
export function TimedTableEventDetail({ data, onClose }: DialogProps<TimedTableInfo>) {
  const [startColor = COLORS.Purple, endColor = startColor] = data.eventNameBg;
  return (
    <Sheet main={{ title: DEFAULT.okay, onPress: onClose }} onClose={onClose}>
      <GradAngleView bgList={[startColor, endColor]} style={styles.banner}>
        <View style={styles.border}>
          <Image source={lobbyImages.stars} width={normalize(16)} height={normalize(18)} style={styles.stars} />
          <Text role="heading" fontSize={28} weight="bold" numberOfLines={1} adjustsFontSizeToFit>
            {data.eventName}
          </Text>
        </View>
      </GradAngleView>
      <Text fontSize={14} lineHeight={normalize(21)}>
        {htmlParts(data.eventDesc).map(({ text, isBold }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text never change places.
          <Text key={index} fontSize={14} weight={isBold ? 'semibold' : 'regular'}>
            {text}
          </Text>
        ))}
      </Text>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  banner: { borderRadius: normalize(8), height: normalize(72), padding: normalize(4) },
  border: {
    alignItems: 'center',
    borderColor: COLORS.Black2,
    borderRadius: normalize(6),
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
  },
  stars: { position: 'absolute', right: normalize(6), top: normalize(4), transform: [{ rotate: '180deg' }] },
});
