import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { getAddCashKnowMoreData } from '../calls';
import { trackOfferDetailsRequest } from '../events';
import { formateKnowMoreData, type KnowMoreTable } from './formateKnowMoreData';
import { KnowMoreComponent } from './KnowMoreComponent';

interface Props {
  offerText: string;
  offerId: string;
  onFailure: () => void;
  /** The text of a button that replaces the arrow. */
  moreText?: string;
}

/** The banner with the current offer. A tap loads its details once and shows them. Give each offer its own `key`. */
export function OfferComponent({ offerText, offerId, onFailure, moreText }: Props) {
  const [view, setView] = useState<'closed' | 'loading' | 'open'>('closed');
  const [table, setTable] = useState<KnowMoreTable>();
  const isMounted = useIsMounted();
  const navigation = useNavigation();

  async function open() {
    if (view !== 'closed') return;
    if (table) return setView('open');
    setView('loading');
    const reply = await getAddCashKnowMoreData(offerId);
    trackOfferDetailsRequest();
    // A promo code may have replaced the offer meanwhile.
    if (!isMounted.current) return;
    // Don't open the details over another screen or a payment. The player can tap again.
    if (!navigation.isFocused() || !mayInterrupt()) return setView('closed');
    // The request has failed if the response has a list of errors, even an empty one.
    if (!reply.success || !reply.body?.content || !Array.isArray(reply.body.header) || reply.body.status?.errors) {
      setView('closed');
      return onFailure();
    }
    setTable(formateKnowMoreData(reply.body));
    setView('open');
  }
  return (
    <>
      <OpacitySurface aria-busy={view === 'loading'} onPress={() => void open()} style={styles.banner}>
        <LinearGradient
          colors={GRADIENTS.addCashBanner}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={styles.fill}
        />
        <Icon name="check-circle" size={normalize(20)} />
        <TXText type={fontType.BC_12} weight={FONTS.medium} style={styles.text}>
          {offerText}
        </TXText>
        <View style={[styles.arrow, moreText !== undefined && styles.more]}>
          {moreText !== undefined && view !== 'loading' && <TXText type={fontType.BC_11}>{moreText}</TXText>}
          {view === 'loading' ? (
            <ActivityIndicator size="small" color={THEME.text} />
          ) : (
            moreText === undefined && <Icon name="caret-right" size={normalize(12)} />
          )}
        </View>
      </OpacitySurface>
      {view === 'open' && table && <KnowMoreComponent knowMoreData={table} onClose={() => setView('closed')} />}
    </>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    borderRadius: normalize(12),
    flex: 1,
    flexDirection: 'row',
    gap: normalize(8),
    overflow: 'hidden',
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(6),
  },
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
  text: { flex: 1 },
  more: {
    backgroundColor: 'transparent',
    borderColor: THEME.text,
    borderWidth: 1,
    minWidth: normalize(48),
    width: 'auto',
  },
  arrow: {
    alignItems: 'center',
    backgroundColor: THEME.line,
    borderRadius: normalize(11),
    height: normalize(22),
    justifyContent: 'center',
    width: normalize(22),
  },
});
