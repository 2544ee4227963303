import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DialogProps, Icon, normalize, roundTo2, Sheet } from '@/platform';
import { SCREEN } from '@/src/core/enumerations';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { paymentConfirmed } from '../entry/events';
import { AmountRow, Credits } from './AmountRow';

/** Amounts are in rupees. */
export interface PaymentInfo {
  entryValue: number;
  /** The discount credits that pay part of the entry fee. */
  walletApplied?: number;
  /** Whether the player enters a battle (the default) or a tournament. Determines the text on the button. */
  screen?: SCREEN;
  onPlayClick: () => void;
  /** Called when the player declines to pay. */
  onModalClose?: () => void;
}

/** Asks the player to confirm the entry fee of a battle or tournament, part of which discount credits pay. */
export function ConfirmBattlePayment({ data, onClose }: DialogProps<PaymentInfo>) {
  const { entryValue, walletApplied = 0, screen = SCREEN.CASH_GAME, onPlayClick, onModalClose } = data;
  const [isExpanded, setIsExpanded] = useState(false);
  const credits = roundTo2(walletApplied);
  const payable = roundTo2(entryValue - credits);
  const dismiss = () => {
    onModalClose?.();
    onClose();
  };
  const confirm = () => {
    paymentConfirmed(entryValue, credits);
    // Close this dialog first, as the next step may open another one.
    onClose();
    onPlayClick();
  };
  return (
    <Sheet
      title="Confirm Payment"
      main={{ title: screen === SCREEN.CASH_GAME ? DEFAULT.playNow : DEFAULT.joinNow, onPress: confirm }}
      onClose={dismiss}
    >
      <View style={styles.box}>
        <TouchableView aria-expanded={isExpanded} onPress={() => setIsExpanded(!isExpanded)} style={styles.fee}>
          <Text fontSize={14} flex={1}>
            Entry Fee
          </Text>
          {credits > 0 && (
            <Text fontSize={14} color={COLORS.White5} style={styles.crossedOut}>
              {`₹${entryValue}`}
            </Text>
          )}
          <Text fontSize={16} weight="bold">{`₹${payable}`}</Text>
          <View style={isExpanded ? styles.up : styles.down}>
            <Icon name="caret-right" size={normalize(16)} color={COLORS.White} />
          </View>
        </TouchableView>
        {isExpanded && (
          <View style={styles.details}>
            <AmountRow label="Actual Entry Fee" color={COLORS.White6}>{`₹${entryValue}`}</AmountRow>
            <AmountRow label="Total Discount">
              <Credits amount={credits} color={COLORS.Green2} />
            </AmountRow>
            <AmountRow label="From Player Game Balance">{`₹${payable}`}</AmountRow>
          </View>
        )}
      </View>
      {credits > 0 && (
        <View style={styles.saving}>
          <Image source={lobbyImages.dcTick} width={normalize(28)} height={normalize(28)} />
          <View style={styles.savingTexts}>
            <Text fontSize={14} weight="semibold">{`₹${credits} Saved! with Discount Credits`}</Text>
            <Text fontSize={11} color={COLORS.White7}>
              Discount applied as per T&C
            </Text>
          </View>
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: COLORS.White1, borderRadius: normalize(14), paddingHorizontal: normalize(14) },
  fee: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: normalize(52) },
  crossedOut: { textDecorationLine: 'line-through' },
  down: { transform: [{ rotate: '90deg' }] },
  up: { transform: [{ rotate: '270deg' }] },
  details: {
    borderColor: COLORS.White3,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    paddingVertical: normalize(6),
  },
  saving: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 154, 75, 0.25)',
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(10),
    padding: normalize(12),
  },
  savingTexts: { flex: 1, gap: normalize(2) },
});
