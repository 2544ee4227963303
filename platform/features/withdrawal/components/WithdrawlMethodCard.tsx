import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { destinationId, getProperties, isPaytmBank, maskedNo } from '../withdrawalMethods';
import type { Destination, WithdrawlMethod } from '../withdrawalRecords';
import { RadioMark } from './ChoiceCard';
import { ScrollIntoView } from './ScrollIntoView';

interface Props {
  method: WithdrawlMethod;
  destinations: Destination[];
  chosen?: Destination;
  onChoose: (destination: Destination) => void;
  /** No more accounts can be added. The "Add" link is grey, and a tap on it explains why. */
  isFull: boolean;
  onAdd: () => void;
  isNew?: boolean;
  /** Shows the status of accounts that are not verified, too. */
  isKycMandatory: boolean;
}

const TEXTS = {
  upi: { title: 'UPI Accounts', add: '+ Add UPI' },
  bank: { title: 'Bank Accounts', add: '+ Add Bank' },
};

/** Lists the player's bank accounts or UPI IDs, to choose the one that gets the money. */
export function WithdrawlMethodCard({
  method,
  destinations,
  chosen,
  onChoose,
  isFull,
  onAdd,
  isNew,
  isKycMandatory,
}: Props) {
  const { title, add } = TEXTS[method];
  const [idsAtFirst] = useState(() => destinations.map(destinationId));
  return (
    <View role="region" aria-label={title} style={styles.card}>
      <View style={styles.header}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.medium}>
          {title}
        </TXText>
        {isNew && (
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} style={styles.tag}>
            NEW
          </TXText>
        )}
        <OpacitySurface onPress={onAdd} style={styles.add}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={isFull ? THEME.faintText : THEME.accent}>
            {add}
          </TXText>
        </OpacitySurface>
      </View>
      <View role="radiogroup" aria-label={title}>
        {destinations.map((destination) => {
          const id = destinationId(destination);
          return (
            // An account that the player has just added must not stay hidden behind the screen's footer.
            <ScrollIntoView key={id} shouldScroll={!idsAtFirst.includes(id)}>
              <AccountRow
                destination={destination}
                isChosen={chosen !== undefined && chosen.entry === destination.entry}
                isKycMandatory={isKycMandatory}
                onPress={() => onChoose(destination)}
              />
            </ScrollIntoView>
          );
        })}
      </View>
    </View>
  );
}

/** Returns what a row shows about its account. */
const accountInfoOf = ({ method, entry }: Destination): AccountInfo =>
  method === 'bank'
    ? {
        icon: 'bank-fill',
        name: entry.bankName || 'Other Bank',
        number: maskedNo(entry.accountNumber),
        isPaytm: isPaytmBank(entry.ifsc),
      }
    : { icon: 'lightning-fill', name: entry.upiHandle };

interface AccountInfo {
  icon: IconName;
  name: string;
  number?: string;
  isPaytm?: boolean;
}

interface RowProps {
  destination: Destination;
  isChosen: boolean;
  isKycMandatory: boolean;
  onPress: () => void;
}

function AccountRow({ destination, isChosen, isKycMandatory, onPress }: RowProps) {
  const { entry } = destination;
  const { icon, name, number, isPaytm } = accountInfoOf(destination);
  const isVerified = entry.status === KYC_STATUS_CODE.COMPLETED;
  const { title: status, txtColor } = getProperties(entry.status);
  // Dims only parts of the row: the text that says why the account cannot be used must stay readable.
  const dimmed = !isVerified && styles.unusable;
  return (
    <OpacitySurface role="radio" aria-checked={isChosen} disabled={!isVerified} onPress={onPress} style={styles.row}>
      <View style={[styles.logo, dimmed]}>
        {entry.bankImgUrl ? (
          <Image aria-hidden source={{ uri: entry.bankImgUrl }} resizeMode="contain" style={styles.picture} />
        ) : (
          <Icon name={icon} size={normalize(18)} color={THEME.accent} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.name}>
          <TXText type={fontType.BC_14} numberOfLines={1} style={[styles.shrinks, dimmed]}>
            {name}
          </TXText>
          {(isKycMandatory || isVerified) && (
            <View style={styles.status}>
              {isVerified && <Icon name="check-circle-fill" size={normalize(12)} color={txtColor} />}
              <TXText type={fontType.BC_11} weight={FONTS.medium} color={txtColor}>
                {status}
              </TXText>
            </View>
          )}
        </View>
        {number !== undefined && (
          <TXText type={fontType.BC_12} color={THEME.supportingText} style={dimmed}>
            {number}
          </TXText>
        )}
        {!isVerified && Boolean(entry.remark) && (
          <TXText type={fontType.BC_12} color={txtColor}>
            {entry.remark}
          </TXText>
        )}
        {isPaytm && (
          <TXText type={fontType.BC_12} color={THEME.danger}>
            {getConfig('withdraw_config')?.paytmWarning?.warningMessage}
          </TXText>
        )}
      </View>
      <RadioMark isChosen={isChosen} />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.card,
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    paddingHorizontal: normalize(16),
  },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: normalize(48) },
  tag: {
    backgroundColor: THEME.onWhite.danger,
    borderRadius: normalize(4),
    overflow: 'hidden',
    paddingHorizontal: normalize(6),
  },
  add: { justifyContent: 'center', marginLeft: 'auto', minHeight: normalize(48) },
  row: {
    alignItems: 'center',
    borderTopColor: THEME.line,
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(60),
    paddingVertical: normalize(10),
  },
  unusable: { opacity: 0.6 },
  logo: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderRadius: normalize(8),
    height: normalize(32),
    justifyContent: 'center',
    overflow: 'hidden',
    width: normalize(32),
  },
  picture: { height: '100%', width: '100%' },
  texts: { flex: 1 },
  name: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  shrinks: { flexShrink: 1 },
  status: { alignItems: 'center', flexDirection: 'row', gap: normalize(2) },
});
