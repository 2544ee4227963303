import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '../Image';
import { Text } from '../Text';
import { COLORS } from '../theme/COLORS';

/** A highlighted line about the player's money, such as "Your buy-in will be refunded". */
export const PopupTip = ({ text }: { text: string }) => (
  <View style={styles.tip}>
    <Image source={lobbyImages.popupTip} width={normalize(18)} height={normalize(18)} />
    <Text fontSize={13} weight="medium">
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tip: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: COLORS.White1,
    borderRadius: normalize(20),
    flexDirection: 'row',
    gap: normalize(6),
    paddingHorizontal: normalize(14),
    paddingVertical: normalize(8),
  },
});
