import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAnnounced } from '@/device/screenReader';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { SupportLink } from '@/platform/ui/SupportLink';

interface Props {
  /** Undefined while there is nothing to show. If `isPending`, the bank is still processing the payment. */
  outcome?: { orderId?: string; message: string; isPending: boolean };
  onClose: () => void;
  retryTitle?: string;
  /** Shown above the button if the payment has failed, such as the benefits that a retry would bring. */
  children?: ReactNode;
}

/** A sheet over add cash that says that a payment has failed, or is not settled yet. */
export function PaymentFailed({ outcome, onClose, retryTitle, children }: Props) {
  // Keep the content while the sheet slides away.
  const [shown, setShown] = useState(outcome);
  if (outcome && outcome !== shown) setShown(outcome);
  const title = shown?.isPending
    ? `Payment #${shown.orderId} is being processed`
    : `Oops! Payment #${shown?.orderId ?? ''} failed`;
  // Android's screen reader reads the title automatically. The one on iOS starts with the close button above it.
  useAnnounced(outcome && system === 'ios' ? title : '');
  return (
    <BottomSheet isOpen={outcome !== undefined} closable onDismiss={onClose} style={styles.sheet}>
      <Icon
        name={shown?.isPending ? 'hourglass-fill' : 'warning'}
        size={normalize(64)}
        color={shown?.isPending ? COLORS.buttercup : COLORS.red1}
      />
      <TXText
        selectable
        role="heading"
        type={fontType.BC_14}
        weight={FONTS.medium}
        color={shown?.isPending ? THEME.onWhite.text : THEME.onWhite.danger}
        style={styles.centred}
      >
        {title}
      </TXText>
      <TXText type={fontType.BC_12} color="#666E8D" style={styles.centred}>
        {shown?.message}
      </TXText>
      {!shown?.isPending && children}
      <MainButton
        title={
          shown?.isPending
            ? languagesJson.getValue('addCash', 'okButton')
            : (retryTitle ?? languagesJson.getValue('noInternet', 'retry'))
        }
        onWhite
        onPress={onClose}
      />
      <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.centred}>
        If you’ve any queries contact us at <SupportLink type={fontType.BC_12} color={THEME.onWhite.accent} />
      </TXText>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    backgroundColor: COLORS.white,
    borderTopLeftRadius: normalize(10),
    borderTopRightRadius: normalize(10),
    gap: normalize(12),
    padding: normalize(20),
  },
  centred: { textAlign: 'center' },
});
