import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { deleteCard, delinkPaytm, readReply } from '../../addCash/calls';
import { PaymentLogo } from '../../addCash/components/PaymentLogo';
import type { SavedWallet } from '../../addCash/records';
import type { MethodRow } from '../../addCash/setup/getAvailablePaymentMethods';
import type { ManagedSection } from '../components/MethodSections';
import { cardTitle } from '../methodRows';

interface Props {
  typeOfSection: ManagedSection;
  /** Of that section. */
  methods: MethodRow[];
  wallet?: SavedWallet;
  onClose: () => void;
  /** It is gone; the sheet has to close. */
  onRemoved: (message: string) => void;
  onRefresh: () => void;
  onUnlinkPaytmSuccess: () => void;
}

const KINDS = {
  CARD: {
    title: 'Manage Cards',
    question:
      'Are you sure you want to delete this payment method? You will have to verify it again to use it next time.',
  },
  WALLET: {
    title: 'Manage Wallets',
    question: 'Are you sure you want to unlink your wallet. You will have to verify it again to use it.',
  },
};

/** Takes away what was saved. */
export function ManagePaymentMethodsModal(props: Props) {
  const { typeOfSection, methods, wallet, onClose, onRemoved, onRefresh, onUnlinkPaytmSuccess } = props;
  const isCards = typeOfSection === 'CARD';
  const { title, question } = KINDS[typeOfSection];
  const rows = methods.filter((row) => (isCards ? row.isSaved : row.paymentMethod === 'PAYTM'));
  /** Whose question is open. */
  const [asked, setAsked] = useState<MethodRow>();
  const [isBusy, setBusy] = useState(false);
  const [refusal, setRefusal] = useState('');

  const remove = async ({ cardToken = '', cardFingerprint = '' }: MethodRow) => {
    setRefusal('');
    setBusy(true);
    const reply = isCards
      ? readReply<object>(await deleteCard({ cardToken, cardFingerprint }))
      : readReply(await delinkPaytm({ walletId: wallet?.id ?? '' }));
    setBusy(false);
    setRefusal(reply.refusal);
    if (isCards) onRefresh();
    if (reply.refusal) return;
    if (!isCards) onUnlinkPaytmSuccess();
    onRemoved(isCards ? 'Removed card details successfully!' : 'Paytm wallet unlinked successfully!');
  };
  const ask = (row?: MethodRow) => {
    setAsked(row);
    setRefusal('');
  };

  return (
    <Sheet title={title} onClose={onClose}>
      {rows.map((row) => {
        const isAsked = asked !== undefined && asked.cardFingerprint === row.cardFingerprint;
        return (
          <View key={row.cardFingerprint ?? row.paymentMethod} style={styles.card}>
            <View style={styles.row}>
              <PaymentLogo image={isCards ? 'card' : 'paytm'} size={normalize(32)} />
              <View style={styles.texts}>
                <TXText type={fontType.BC_14}>{isCards ? cardTitle(row) : row.displayName}</TXText>
                {isCards && (
                  <TXText type={fontType.BC_12} color={THEME.supportingText}>
                    {row.cardNumber}
                  </TXText>
                )}
              </View>
              {isBusy && <ActivityIndicator color={THEME.text} />}
              {!isBusy && !asked && <RemoveControl row={row} isCard={isCards} onPress={() => ask(row)} />}
            </View>
            {isAsked && !isBusy && (
              <Question text={question} refusal={refusal} onCancel={() => ask()} onDelete={() => void remove(row)} />
            )}
          </View>
        );
      })}
    </Sheet>
  );
}

const RemoveControl = ({ row, isCard, onPress }: { row: MethodRow; isCard: boolean; onPress: () => void }) => (
  <OpacitySurface
    aria-label={isCard ? `Delete ${cardTitle(row)} ${row.cardNumber}` : undefined}
    onPress={onPress}
    style={styles.control}
  >
    {isCard ? (
      <Icon name="trash" size={normalize(20)} color={THEME.danger} />
    ) : (
      <TXText type={fontType.BC_13} weight={FONTS.medium} color={THEME.danger}>
        Unlink Account
      </TXText>
    )}
  </OpacitySurface>
);

interface QuestionProps {
  text: string;
  /** Why the last try has failed; "" before one. */
  refusal: string;
  onCancel: () => void;
  onDelete: () => void;
}

const Question = ({ text, refusal, onCancel, onDelete }: QuestionProps) => (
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
