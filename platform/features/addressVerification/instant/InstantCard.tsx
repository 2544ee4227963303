import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { ClearButton } from '@/platform/ui/fields/ClearButton';
import { TextField } from '@/platform/ui/fields/TextField';
import type { TextInputHandle } from '@/platform/ui/fields/TextInput';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { InstantMethod, InstantMethods } from './calls';
import { DOCUMENT_DATA, type InstantDocument } from './documents';
import type { useInstantCheck } from './useInstantCheck';

const text = textsOf('instantAddressVerification');

interface Props {
  type: InstantDocument;
  method: InstantMethod;
  /** Contains the notes on unavailable methods and on unreliable ones: first a short text, then a long one. */
  notes: InstantMethods;
  form: ReturnType<typeof useInstantCheck>;
  onLearnMore: () => void;
}

/** A document of the instant address check. A tap selects it, and shows the field for its number. */
export function InstantCard({ type, method: { isAvailable, isFluctuating }, notes, form, onLearnMore }: Props) {
  const isOpen = form.entry?.type === type;
  const { header, imageSource } = DOCUMENT_DATA[type];
  const unavailableNote = !isAvailable && (notes.isNotAvailableMessage?.[0] || text('isNotAvailableMessage'));
  const unreliableNote = isFluctuating && !isOpen && (notes.isFluctuatingMessage?.[0] || text('isFluctuatingMessage'));
  const note = unavailableNote || unreliableNote;
  return (
    <View style={[styles.card, isOpen && styles.open]}>
      <OpacitySurface
        role="radio"
        aria-checked={isOpen}
        disabled={!isAvailable}
        onPress={() => form.selectDocument(type)}
        style={styles.head}
      >
        <Image
          source={{ uri: CdnImages[imageSource] }}
          aria-hidden
          style={[styles.picture, !isAvailable && styles.faint]}
        />
        <View style={styles.texts}>
          <TXText type={fontType.BC_14} weight={FONTS.medium} style={!isAvailable && styles.faint}>
            {header}
          </TXText>
          {note && (
            <TXText type={fontType.BC_12} color={unavailableNote ? THEME.danger : THEME.notice}>
              {note}
            </TXText>
          )}
        </View>
        <Icon
          name={isOpen ? 'radio-button-fill' : 'circle'}
          size={normalize(22)}
          color={isOpen ? THEME.accent : THEME.faintText}
        />
      </OpacitySurface>
      {isOpen && (
        <View style={styles.body}>
          {isFluctuating && (
            <View style={styles.row}>
              <Image source={{ uri: CdnImages.low_success }} aria-hidden style={styles.warning} />
              <TXText type={fontType.BC_12} color={THEME.notice} style={styles.texts}>
                {notes.isFluctuatingMessage?.[1] || text('isFluctuatingLongMessage')}
              </TXText>
            </View>
          )}
          <Fields type={type} form={form} />
          <Consent type={type} form={form} onLearnMore={onLearnMore} />
        </View>
      )}
    </View>
  );
}

function Fields({ type, form }: Pick<Props, 'type' | 'form'>) {
  const { inputTitle, placeHolderText, numericKeyboard, hasSubInput } = DOCUMENT_DATA[type];
  const { entry, numberError, dobError, typeNumber, typeDob } = form;
  const dobField = useRef<TextInputHandle>(null);
  return (
    <>
      <TextField
        label={inputTitle}
        autoFocus={entry?.isChosen}
        placeholder={placeHolderText}
        value={entry?.number}
        onChangeText={typeNumber}
        inputMode={numericKeyboard ? 'numeric' : 'text'}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType={hasSubInput ? 'next' : 'done'}
        submitBehavior={hasSubInput ? 'submit' : 'blurAndSubmit'}
        onSubmitEditing={() => dobField.current?.focus()}
        // For an empty text, the field would reserve a line, which would push the date of birth below the button.
        error={numberError || undefined}
        end={entry?.number !== '' && <Cross onPress={() => typeNumber('')} />}
      />
      {hasSubInput && (
        <TextField
          ref={dobField}
          label="Date of Birth"
          placeholder="DD/MM/YYYY"
          value={entry?.dob}
          onChangeText={typeDob}
          inputMode="numeric"
          autoComplete="off"
          returnKeyType="done"
          error={dobError}
          end={entry?.dob !== '' && <Cross onPress={() => typeDob('')} />}
        />
      )}
    </>
  );
}

/** Empties the field that it is in. */
const Cross = ({ onPress }: { onPress: () => void }) => (
  <ClearButton onPress={onPress} style={styles.clear}>
    <Icon name="x" size={normalize(18)} color={THEME.faintText} />
  </ClearButton>
);

function Consent({ type, form, onLearnMore }: Pick<Props, 'type' | 'form' | 'onLearnMore'>) {
  const { tnc, isLearnMore } = DOCUMENT_DATA[type];
  const isTicked = form.entry?.hasConsented === true;
  return (
    <View style={styles.row}>
      <OpacitySurface
        role="checkbox"
        aria-checked={isTicked}
        aria-label={tnc}
        onPress={form.toggleConsent}
        style={styles.checkbox}
      >
        <Icon
          name={isTicked ? 'check-square-fill' : 'square'}
          size={normalize(22)}
          color={isTicked ? THEME.success : THEME.faintText}
        />
      </OpacitySurface>
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.consent}>
        {tnc}
        {isLearnMore && (
          <TXText role="link" onPress={onLearnMore} color={THEME.accent} style={styles.link}>
            {text('learnMore')}
          </TXText>
        )}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderColor: THEME.card, borderRadius: normalize(16), borderWidth: 1 },
  open: { borderColor: THEME.accent },
  head: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(68),
    paddingHorizontal: normalize(16),
  },
  picture: { height: normalize(33), width: normalize(48) },
  faint: { opacity: 0.35 },
  texts: { flex: 1 },
  body: { gap: normalize(12), padding: normalize(16), paddingTop: 0 },
  row: { flexDirection: 'row' },
  warning: { height: normalize(20), marginRight: normalize(8), width: normalize(20) },
  clear: { alignItems: 'flex-end', height: normalize(48), justifyContent: 'center', width: normalize(40) },
  checkbox: { height: normalize(48), width: normalize(36) },
  consent: { flex: 1, paddingTop: normalize(2) },
  link: { textDecorationLine: 'underline' },
});
