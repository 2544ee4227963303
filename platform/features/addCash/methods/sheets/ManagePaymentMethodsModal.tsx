import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { PaymentLogo } from '../../components/PaymentLogo';
import type { SavedWallet } from '../../records';
import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import type { ManagedSection } from '../components/MethodSections';
import { REMOVABLE_METHODS } from '../removableMethods';

interface Props {
  typeOfSection: ManagedSection;
  /** The methods of that section. */
  methods: MethodRow[];
  wallet?: SavedWallet;
  onClose: () => void;
  /** The method has been removed, so the sheet has to close. */
  onRemoved: (message: string) => void;
  onRefresh: () => void;
  /** Removes the wallet from the saved methods, without loading them again. */
  onUnlinkPaytmSuccess: () => void;
}

/** The sheet behind "Manage" in the list of payment methods: removes saved cards, or unlinks the Paytm wallet. */
export function ManagePaymentMethodsModal(props: Props) {
  const { typeOfSection, methods, wallet, onClose, onRemoved, onRefresh, onUnlinkPaytmSuccess } = props;
  const removable = REMOVABLE_METHODS[typeOfSection];
  const rows = methods.filter((row) => removable.isSaved(row, wallet));
  const [tappedRow, setTappedRow] = useState<MethodRow>();
  /** The tapped method as it is listed now. Paytm has no fingerprint, but is the only row of its sheet. */
  const selectedRow = tappedRow && rows.find((row) => row.cardFingerprint === tappedRow.cardFingerprint);
  const hasLeftList = tappedRow !== undefined && !selectedRow;
  const [isBusy, setBusy] = useState(false);
  const [refusal, setRefusal] = useState('');

  const reportRemoved = () => {
    if (typeOfSection === 'WALLET') onUnlinkPaytmSuccess();
    onRemoved(removable.removedMessage);
  };
  const remove = async (row: MethodRow) => {
    setRefusal('');
    setBusy(true);
    const failure = await removable.remove(row, wallet?.id);
    setBusy(false);
    setRefusal(failure);
    // Refresh after a failure too, as the method may have been removed all the same.
    if (failure || typeOfSection === 'CARD') onRefresh();
    if (!failure) reportRemoved();
  };
  // A method that has left the list was removed, even if the response got lost.
  const reportMissing = useEffectEvent(reportRemoved);
  useEffect(() => {
    if (hasLeftList) reportMissing();
  }, [hasLeftList]);
  const select = (row?: MethodRow) => {
    setTappedRow(row);
    setRefusal('');
  };

  return (
    <Sheet title={removable.sheetTitle} onClose={onClose}>
      {rows.map((row) => {
        const isSelected = row === selectedRow;
        const name = removable.getName(row);
        return (
          <View key={row.cardFingerprint ?? row.paymentMethod} style={styles.card}>
            <View style={styles.row}>
              <PaymentLogo image={removable.logo} size={normalize(32)} />
              <View style={styles.texts}>
                <TXText type={fontType.BC_14}>{name}</TXText>
                {row.cardNumber !== undefined && (
                  <TXText type={fontType.BC_12} color={THEME.supportingText}>
                    {row.cardNumber}
                  </TXText>
                )}
              </View>
              {isBusy && <ActivityIndicator color={THEME.text} />}
              {!isBusy && !selectedRow && (
                <RemoveButton
                  text={removable.removeText}
                  item={`${name} ${row.cardNumber}`}
                  onPress={() => select(row)}
                />
              )}
            </View>
            {isSelected && !isBusy && (
              <ConfirmRemoval
                text={removable.question}
                refusal={refusal}
                onCancel={() => select()}
                onDelete={() => void remove(row)}
              />
            )}
          </View>
        );
      })}
    </Sheet>
  );
}

/** A button with a text, or with a bin icon that screen readers call "Delete" and the item's name. */
const RemoveButton = ({ text, item, onPress }: { text?: string; item: string; onPress: () => void }) => (
  <OpacitySurface aria-label={text ? undefined : `Delete ${item}`} onPress={onPress} style={styles.control}>
    {text ? (
      <TXText type={fontType.BC_13} weight={FONTS.medium} color={THEME.danger}>
        {text}
      </TXText>
    ) : (
      <Icon name="trash" size={normalize(20)} color={THEME.danger} />
    )}
  </OpacitySurface>
);

interface ConfirmRemovalProps {
  text: string;
  /** Why the last attempt failed; "" before the first one. */
  refusal: string;
  onCancel: () => void;
  onDelete: () => void;
}

const ConfirmRemoval = ({ text, refusal, onCancel, onDelete }: ConfirmRemovalProps) => (
  <>
    <TXText type={fontType.BC_13} color={THEME.supportingText}>
      {text}
    </TXText>
    {refusal !== '' && (
      <TXText role="alert" type={fontType.BC_12} color={THEME.danger}>
        {refusal}
      </TXText>
    )}
    <View style={styles.buttons}>
      <MainButton title="Cancel" onPress={onCancel} style={styles.button} />
      <MainButton isQuiet title="Delete" onPress={onDelete} style={styles.button} />
    </View>
  </>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.raised, borderRadius: normalize(14), gap: normalize(12), padding: normalize(12) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
  texts: { flex: 1 },
  control: { alignItems: 'center', justifyContent: 'center', minHeight: 48, minWidth: 48 },
  buttons: { flexDirection: 'row', gap: normalize(12) },
  button: { flex: 1 },
});
