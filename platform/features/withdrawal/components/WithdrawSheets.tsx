import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';

/** The sheets that open over the withdraw screen. `WithdrawCashSheet` shows one of them. */

interface Props {
  onClose: () => void;
}

export const WithdrawHowItWorks = ({ onClose }: Props) => (
  <Sheet
    mustAnswer
    footer={
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.footer}>
        Please get in touch with our support representatives if you have any concerns and we shall take a look.
      </TXText>
    }
    main={{ title: 'Okay', onPress: onClose }}
    onClose={onClose}
  >
    {getConfig('withdraw_config')?.withdrawlHowItWorks?.map(({ title, list = [] }) => (
      <View key={title} style={styles.section}>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
          {title}
        </TXText>
        {list.map((text) => (
          <View key={text} style={styles.point}>
            <View style={styles.dot} />
            <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.grow}>
              {text}
            </TXText>
          </View>
        ))}
      </View>
    ))}
  </Sheet>
);

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/** Returns the time until midnight on the phone's clock. */
function timeLeftToday(now: Date): { hours: number; minutes: number } {
  const leftMs = new Date(now).setHours(23, 59, 59, 999) - now.getTime();
  return { hours: Math.floor(leftMs / HOUR_MS), minutes: Math.floor(leftMs / MINUTE_MS) % 60 };
}

export function WithdrawLimitSheet({ onClose }: Props) {
  const [{ hours, minutes }] = useState(() => timeLeftToday(new Date()));
  return (
    <Sheet
      picture={<Image aria-hidden source={{ uri: CdnImages.dailyWithdrawal }} style={styles.picture} />}
      title="One withdrawal a day"
      text="Please come back to place another request in"
      main={{ title: 'Okay, Got it', onPress: onClose }}
      onClose={onClose}
    >
      <View style={styles.clock}>
        <TimePart value={hours} unit="HRS" />
        <TXText type={fontType.BC_24}>:</TXText>
        <TimePart value={minutes} unit="MINS" />
      </View>
    </Sheet>
  );
}

const TimePart = ({ value, unit }: { value: number; unit: string }) => (
  <View style={styles.time}>
    <TXText type={fontType.BC_32} weight={FONTS.semiBold}>
      {value}
    </TXText>
    <TXText type={fontType.BC_10} color={THEME.supportingText}>
      {unit}
    </TXText>
  </View>
);

interface PaytmProps extends Props {
  onAddBank: () => void;
  onWithdraw: () => void;
}

/** Warns players whose only verified bank account is at the Paytm bank, which will soon accept no more money. */
export function PaytmWarning({ onAddBank, onWithdraw, onClose }: PaytmProps) {
  const {
    title,
    description,
    addBankButton = 'Add Bank',
    withdrawButton = 'Withdraw',
  } = getConfig('withdraw_config')?.paytmWarning ?? {};
  return (
    <Sheet
      picture={<Icon name="bank-fill" size={normalize(64)} color={THEME.notice} />}
      title={title}
      text={description}
      main={{ title: addBankButton, onPress: onAddBank }}
      second={{ title: withdrawButton, onPress: onWithdraw }}
      onClose={onClose}
    />
  );
}

interface UnclearProps extends Props {
  onShowTransactions: () => void;
}

/** Shown if the response to the request was lost or unclear, so the withdrawal may have been made. */
export const UnclearOutcome = ({ onShowTransactions, onClose }: UnclearProps) => (
  <Sheet
    picture={<Icon name="question" size={normalize(64)} color={THEME.notice} />}
    title="We have not heard back"
    text="Your withdrawal may have been made. Please look at your transactions before you try again."
    main={{ title: languagesJson.getValue('myWallet', 'allTxn'), onPress: onShowTransactions }}
    second={{ title: languagesJson.getValue('myWallet', 'okayButton'), onPress: onClose }}
    onClose={onClose}
  />
);

const styles = StyleSheet.create({
  section: { gap: normalize(8), marginBottom: normalize(8) },
  point: { flexDirection: 'row', gap: normalize(8) },
  dot: {
    backgroundColor: THEME.accent,
    borderRadius: normalize(3),
    height: normalize(6),
    marginTop: normalize(7),
    width: normalize(6),
  },
  grow: { flex: 1 },
  footer: { marginTop: normalize(12) },
  picture: { height: normalize(120), width: normalize(160) },
  clock: { alignItems: 'center', flexDirection: 'row', gap: normalize(16), justifyContent: 'center' },
  time: { alignItems: 'center', minWidth: normalize(64) },
});
