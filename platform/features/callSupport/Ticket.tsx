import { StyleSheet, View } from 'react-native';
import { useAnnounced } from '@/device/screenReader';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { SupportDetails } from './calls';
import { STATUS_TYPE_CONSTANT, type SupportStatus } from './statuses';

const text = textsOf('vipCallSupport');

/** Shows the number of the player's open request and when support will call, or that the status could not be loaded. */
export function Ticket({ status, details: { ticketId, msg } }: { status: SupportStatus; details: SupportDetails }) {
  const hasFailed = status === STATUS_TYPE_CONSTANT.GET_STATUS_ERROR;
  const title = !hasFailed && ticketId ? `${text('ticketIdMsg')} #${ticketId}` : '';
  useAnnounced([title, msg].filter(Boolean).join('. '));
  if (!title && !msg) return null;
  return (
    <View role={hasFailed ? 'alert' : 'status'} style={styles.box}>
      {title !== '' && (
        <>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.text}>
            {title}
          </TXText>
          <View style={styles.line} />
        </>
      )}
      <TXText
        type={fontType.BC_12}
        color={hasFailed ? THEME.onWhite.danger : THEME.onWhite.supportingText}
        style={styles.text}
      >
        {msg}
      </TXText>
    </View>
  );
}

/** Shows at which hours support accepts requests, which the server's `message` says. */
export const TextInfo = ({ message }: { message?: string }) => (
  <View style={styles.hours}>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.text}>
      {message}
    </TXText>
    <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.text}>
      {text('busySubMsg')}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    borderColor: THEME.onWhite.faintText,
    borderRadius: normalize(10),
    borderStyle: 'dashed',
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(16),
  },
  line: { backgroundColor: THEME.onWhite.line, height: 1 },
  hours: {
    alignSelf: 'stretch',
    borderColor: THEME.onWhite.faintText,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    gap: normalize(8),
    paddingTop: normalize(16),
  },
  text: { textAlign: 'center' },
});
