import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { certificatesReported } from '../../tax/certificateEvents';

export type ReportChoice = 'transaction' | 'tds';
const text = textsOf('reportDownload');

interface Props {
  hasEmail: boolean;
  onChoose: (choice: ReportChoice) => void;
  onClose: () => void;
}

/** Which report is wanted. */
export function ReportsSheet({ hasEmail, onChoose, onClose }: Props) {
  useEffect(() => certificatesReported('REPORTS_POPUP_VIEWED'), []);
  return (
    <Sheet title={text('selectReport')} onClose={onClose}>
      <Row
        icon="envelope-simple"
        title={text('txnReport')}
        hint={hasEmail ? undefined : text('verifyEmail')}
        onPress={() => onChoose('transaction')}
      />
      <Row icon="file-text" title={text('tdsCertificates')} onPress={() => onChoose('tds')} />
    </Sheet>
  );
}

interface RowProps {
  icon: IconName;
  title: string;
  hint?: string;
  onPress: () => void;
}

const Row = ({ icon, title, hint, onPress }: RowProps) => (
  <OpacitySurface onPress={onPress} style={styles.row}>
    <Icon name={icon} size={normalize(20)} color={THEME.accent} />
    <TXText type={fontType.BC_14} style={styles.grow}>
      {title}
    </TXText>
    {hint && (
      <TXText type={fontType.BC_12} color={THEME.faintText}>
        {hint}
      </TXText>
    )}
    <Icon name="caret-right" size={normalize(16)} color={THEME.supportingText} />
  </OpacitySurface>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
  },
  grow: { flex: 1 },
});
