import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize, Sheet } from '@/platform';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { AmountRow, Credits } from './AmountRow';

/** Amounts are in rupees. */
export interface DcConfirmationInfo {
  entryValue: number;
  numberOfPlayers: number;
  appliedDC: number;
  /** Must close the dialog, or open the next one. */
  onPlayClick: () => void;
}

/** Currently unused, see `ConfirmBattlePayment`. Confirms an entry that is partly paid with discount credits. */
export function BattleDcConfirmationn({ data, onClose }: DialogProps<DcConfirmationInfo>) {
  const { entryValue, numberOfPlayers, appliedDC, onPlayClick } = data;
  const [isTicked, setIsTicked] = useState(gameLobbyVariables.DontAskAgainSelected);
  const handleDontAsk = () => {
    setIsTicked(!isTicked);
    gameLobbyVariables.DontAskAgainSelected = !isTicked;
  };
  return (
    <Sheet
      title={`${numberOfPlayers} Players • ₹${entryValue}`}
      main={{ title: DEFAULT.playNow, onPress: onPlayClick }}
      onClose={onClose}
    >
      <View style={styles.box}>
        <AmountRow label={DEFAULT.tableBuyIn}>{`₹${entryValue}`}</AmountRow>
        <View style={styles.divider} />
        <View style={styles.applied}>
          <Credits amount={appliedDC} />
          <Text fontSize={13}>{DEFAULT.appliedAsDiscount}</Text>
        </View>
        <Text fontSize={13}>{DEFAULT.discountedBuyIn}</Text>
      </View>
      <TouchableView role="checkbox" aria-checked={isTicked} onPress={handleDontAsk} style={styles.dontAsk}>
        <Image
          source={isTicked ? lobbyImages.dontAskActive : lobbyImages.dontAskInactive}
          width={normalize(24)}
          height={normalize(24)}
        />
        <Text fontSize={14}>{DEFAULT.dontAskMeAgain}</Text>
      </TouchableView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: COLORS.White1, borderRadius: normalize(14), padding: normalize(14) },
  divider: { borderColor: COLORS.White3, borderStyle: 'dashed', borderTopWidth: 1, marginVertical: normalize(10) },
  applied: { alignItems: 'center', flexDirection: 'row' },
  dontAsk: { alignItems: 'center', flexDirection: 'row', gap: normalize(10), minHeight: 48 },
});
