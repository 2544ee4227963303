/*
 * Draws one row of the list of address documents. The fixed part, such as title, icon and
 * subtitle, is looked up by `type`, while the server's `method` supplies the tag, the note and
 * whether the row can be pressed. A disabled row stays visible but is dimmed, and it says why or
 * asks the player to try later.
 */
import { StyleSheet, View } from 'react-native';
import { type AddressDocumentType, DOCUMENT_TEXT } from '@/platform/core/identity/addressDocuments';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { RippleSurface } from '@/platform/ui/RippleSurface';
import type { AddressMethod } from '../calls';

const texts = textsOf('addressVerification');

interface Props {
  type: AddressDocumentType;
  method: AddressMethod;
  onPress: () => void;
}

/** One of the documents with which players can verify their address. The server decides whether it is available. */
export function VerifyMethod({ type, method: { tag, isEnabled, text: serverNote }, onPress }: Props) {
  const { titleKey, subtitle, icon, withDigiLocker } = DOCUMENT_TEXT[type];
  // The server's note wins whether or not the method is enabled. `||` rather than `??` lets an
  // empty note fall back too: to the subtitle if the method is enabled, otherwise to the request
  // to try later. If the result is empty, the line is left out, and the mention of DigiLocker with
  // it.
  const note = serverNote || (isEnabled ? subtitle : texts('tryAfterSomeTime'));
  // Sets a note from the server apart from an ordinary subtitle. A disabled method ignores this
  // and uses the danger colour.
  const noteColorIfEnabled = serverNote ? THEME.notice : THEME.supportingText;
  return (
    <RippleSurface disabled={!isEnabled} rippleColor={THEME.raised} onPress={onPress} style={styles.card}>
      <Image source={{ uri: CdnImages[icon] }} aria-hidden style={[styles.icon, !isEnabled && styles.faint]} />
      <View style={styles.texts}>
        <TXText type={fontType.BC_14} weight={FONTS.medium} color={isEnabled ? THEME.text : THEME.faintText}>
          {texts(titleKey)}
        </TXText>
        {note !== '' && (
          <TXText type={fontType.BC_12} color={isEnabled ? noteColorIfEnabled : THEME.danger}>
            {withDigiLocker && isEnabled && !serverNote ? `${note} · DigiLocker` : note}
          </TXText>
        )}
      </View>
      {tag && (
        <View style={[styles.tag, !isEnabled && styles.disabledTag]}>
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={THEME.onWhite.text}>
            {tag}
          </TXText>
        </View>
      )}
      <View style={styles.faint}>
        <Icon name="caret-right" size={normalize(18)} />
      </View>
    </RippleSurface>
  );
}

/**
 * The tag sits in the top right corner of the card, whose hidden overflow clips it to the rounded
 * corner; that is why it rounds only its bottom left one itself. `faint` dims the arrow in both
 * states, but the icon only if the method is disabled.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(76),
    overflow: 'hidden',
    padding: normalize(16),
  },
  icon: { height: normalize(39), width: normalize(56) },
  faint: { opacity: 0.35 },
  texts: { flex: 1, gap: normalize(2) },
  tag: {
    backgroundColor: COLORS.tagBlue,
    borderBottomLeftRadius: normalize(10),
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(2),
    position: 'absolute',
    right: 0,
    top: 0,
  },
  disabledTag: { backgroundColor: THEME.danger },
});
