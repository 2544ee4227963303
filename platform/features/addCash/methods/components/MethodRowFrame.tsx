import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PaymentOption } from '@/platform/core/remoteConfig/configRecords';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PaymentLogo } from '../../components/PaymentLogo';
import type { MethodImage } from '../../records';
import { isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import type { MethodStep } from '../methodStep';

const WARNING_COLOR = '#8A5A00';

interface Props {
  image: MethodImage;
  title?: string;
  /** Shown under the title. */
  details?: ReactNode;
  /** The configuration of the method. Its warning or offer is shown, and its limit if the amount is above that. */
  option?: Partial<PaymentOption>;
  step: Pick<MethodStep, 'amount' | 'maxAmountLimitErrorMsg'>;
  /** Shows the row faded, because the method cannot be used now. */
  isDimmed?: boolean;
  /** Shown at the right end. */
  end?: ReactNode;
  /** Makes the row a radio button. Only for methods that are selected first, and then show a pay button. */
  isSelected?: boolean;
  /** Without it the row is not a button. */
  onPress?: () => void;
  disabled?: boolean;
  isExpanded?: boolean;
  /** Shown at the bottom, such as the fields or buttons of an open row. */
  children?: ReactNode;
}

/** The layout that all rows in the list of payment methods share: logo, name and notes. The props add the rest. */
export function MethodRowFrame(props: Props) {
  const { image, title, details, option = {}, step, isDimmed, end, isSelected, onPress, disabled, children } = props;
  // Plain views with this style have `collapsable={false}`, so that phones keep them while their opacity changes.
  const dimmed = isDimmed && styles.dimmed;
  const content = (
    <>
      <RowLogo image={image} size={normalize(28)} style={dimmed} />
      <View style={styles.texts}>
        <View collapsable={false} style={dimmed}>
          <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text}>
            {title}
          </TXText>
          {typeof details === 'string' ? <RowDetails>{details}</RowDetails> : details}
        </View>
        <OptionNote option={option} />
        {isMaxAddLimitError(step.amount, option.maxAmountLimit) && (
          <TXText type={fontType.BC_12} color={THEME.onWhite.danger}>
            {stringFormatting(step.maxAmountLimitErrorMsg, [option.maxAmountLimit ?? ''])}
          </TXText>
        )}
      </View>
      <View collapsable={false} style={dimmed}>
        {end}
      </View>
    </>
  );
  return (
    <View style={styles.frame}>
      {onPress ? (
        <OpacitySurface
          role={isSelected === undefined ? 'button' : 'radio'}
          aria-checked={isSelected}
          aria-expanded={props.isExpanded}
          disabled={disabled}
          onPress={onPress}
          style={styles.row}
        >
          {content}
        </OpacitySurface>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      {Children.toArray(children).length > 0 && <View style={styles.expanded}>{children}</View>}
    </View>
  );
}

interface RowLogoProps {
  image: MethodImage;
  size: number;
  style?: StyleProp<ViewStyle>;
}

export const RowLogo = ({ image, size, style }: RowLogoProps) => (
  <View style={[styles.logo, style]}>
    <PaymentLogo image={image} size={size} />
  </View>
);

export const RowDetails = ({ children }: { children: ReactNode }) => (
  <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
    {children}
  </TXText>
);

/** Shows the configured warning about a method if there is one, otherwise its offer. */
export function OptionNote({ option: { msg: warning, offer, color } }: { option: Partial<PaymentOption> }) {
  if (warning) return <RowNote isWarning text={warning} color={color ?? WARNING_COLOR} />;
  if (offer) return <RowNote text={offer} color={color ?? THEME.onWhite.supportingText} />;
  return null;
}

/** An offer with a green badge in front, or a warning. */
export const RowNote = ({ text, color, isWarning }: { text: string; color: string; isWarning?: boolean }) => (
  <View style={styles.note}>
    <View style={styles.noteIcon}>
      {isWarning ? (
        <Icon name="warning-fill" size={normalize(12)} color={color} />
      ) : (
        <MoreIcon name="seal-percent-fill" size={normalize(12)} color={THEME.onWhite.success} />
      )}
    </View>
    <TXText type={fontType.BC_12} color={color} style={styles.noteText}>
      {text}
    </TXText>
  </View>
);

export const RowArrow = ({ name = 'caret-right' }: { name?: IconName }) => (
  <Icon name={name} size={normalize(16)} color={THEME.onWhite.supportingText} />
);

export const RowRadio = ({ isSelected }: { isSelected: boolean }) => (
  <Icon
    name={isSelected ? 'radio-button-fill' : 'circle'}
    size={normalize(22)}
    color={isSelected ? THEME.onWhite.success : THEME.onWhite.faintText}
  />
);

const styles = StyleSheet.create({
  frame: { borderTopColor: THEME.onWhite.line, borderTopWidth: 1 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(60),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(10),
  },
  logo: {
    alignItems: 'center',
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(10),
    borderWidth: 1,
    height: normalize(36),
    justifyContent: 'center',
    width: normalize(36),
  },
  texts: { flex: 1, gap: normalize(2) },
  dimmed: { opacity: 0.5 },
  note: { alignItems: 'flex-start', flexDirection: 'row', gap: normalize(4), marginTop: normalize(2) },
  noteIcon: { flexShrink: 0, marginTop: normalize(3) },
  noteText: { flexShrink: 1 },
  expanded: { gap: normalize(8), paddingBottom: normalize(12), paddingHorizontal: normalize(12) },
});
