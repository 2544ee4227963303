import { StyleSheet, View } from 'react-native';
import type { ResponsibleGamingConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { RippleGradientButton } from '@/platform/ui/buttons/RippleGradientButton';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { Picture, type PictureName } from '@/platform/ui/Picture';

/** The texts of all cards, by card, from the configuration. */
export type CardTexts = Incomplete<ResponsibleGamingConfig['responsibleGamingCardInfo']>;
/** One title with its description. A card can have several. */
type Entry = Incomplete<ResponsibleGamingConfig['responsibleGamingCardInfo']['ADD_CASH'][number]>;

/** A limit that the player has set, such as "Daily ₹500". */
interface Field {
  title: string;
  value: string;
  /** Such as "/day". */
  extraText?: string;
}

/** The button of a card, with the card's picture and the player's own limits. */
export interface CardButton {
  cardImage: PictureName;
  buttonIcon?: IconName;
  buttonText: string;
  onPress: () => void;
  /** The player's own limits, shown instead of the description. */
  fields?: Field[];
}

interface Props {
  entries: readonly Entry[];
  /** Missing if the configuration contains a card that this version of the app doesn't know. */
  button?: CardButton;
}

export const ResponsibleGamingCard = ({ entries, button }: Props) => (
  <View style={styles.card}>
    {entries.map((entry) => (
      <View key={entry.title} style={styles.entry}>
        {button && <Picture name={button.cardImage} size={normalize(56)} />}
        <View style={styles.texts}>
          <TXText role="heading" type={fontType.BC_16} weight={FONTS.bold}>
            {entry.title}
          </TXText>
          {button?.fields ? <Fields fields={button.fields} /> : <Description {...entry} />}
        </View>
      </View>
    ))}
    {button && (
      <RippleGradientButton
        topColor={THEME.onWhite.card}
        bottomColor={THEME.onWhite.card}
        onPress={button.onPress}
        customContentStyle={styles.button}
      >
        {button.buttonIcon && <Icon name={button.buttonIcon} size={normalize(18)} color={THEME.onWhite.text} />}
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
          {button.buttonText}
        </TXText>
      </RippleGradientButton>
    )}
  </View>
);

const Fields = ({ fields }: { fields: Field[] }) =>
  fields.map(({ title, value, extraText }) => (
    <TXText key={title} type={fontType.BC_13} color={THEME.supportingText}>
      {`${title} `}
      <TXText type={fontType.BC_14} weight={FONTS.medium}>
        {value}
        {extraText}
      </TXText>
    </TXText>
  ));

const Description = ({ description, extraPoints = [] }: Entry) => (
  <>
    <TXText type={fontType.BC_13} color={THEME.supportingText}>
      {getBrandName(description)}
    </TXText>
    {extraPoints.map((point) => (
      <View key={point} style={styles.point}>
        <TXText type={fontType.BC_13} color={THEME.supportingText}>
          •
        </TXText>
        <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.pointText}>
          {getBrandName(point)}
        </TXText>
      </View>
    ))}
  </>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(20), gap: normalize(16), padding: normalize(16) },
  entry: { flexDirection: 'row', gap: normalize(16) },
  texts: { flex: 1, gap: normalize(6) },
  point: { flexDirection: 'row', gap: normalize(8) },
  pointText: { flex: 1 },
  button: { gap: normalize(8), justifyContent: 'center', minHeight: 48 },
});
