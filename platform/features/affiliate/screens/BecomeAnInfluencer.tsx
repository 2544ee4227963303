/*
 * Shows the page that advertises the affiliate programme, with its benefits, the steps to join and
 * common questions. On opening, it requests the player's affiliate status and reads the current
 * one from the profile store. That status decides what happens: while it is null the join button
 * is busy, an affiliate is sent on to `VellionHome` and sees nothing here, and anyone else can go
 * on to `SubmitProfile`. Most words come from the translations, while the logo and one benefit's
 * text can come from the store.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigate, replace } from '@/platform/core/navigation';
import { fetchInfluencerStatus } from '@/platform/core/profile/profileActions';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useProfileStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isUserInfluencer } from '@/platform/core/utils/statuses';
import { getBrandName } from '@/platform/core/utils/texts';
import { validFields } from '@/platform/core/utils/validFields';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { BackButton } from '@/platform/ui/headers/BackButton';
import { HeaderRow } from '@/platform/ui/headers/HeaderRow';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';
import { MoreIcon, type MoreIconName } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { dispatch } from '../useAffiliate';

const text = textsOf('influencerHome');
/**
 * Some texts contain line breaks that don't suit the tiles: "Real\ntime" becomes "Real time".
 */
const inOneLine = (title: string) => title.replaceAll('\n', ' ');

/**
 * The fields that this page takes from the store, both strings. `validFields` uses this as its
 * model.
 */
const CONTENT_MODEL = { headerImage: '', bigWinningsContent: '' };

/** Presents the affiliate programme and how to join it. Affiliates are redirected to their earnings instead. */
export function BecomeAnInfluencer({ route, navigation }: ScreenProps<'BecomeAnInfluencer'>) {
  // The result may be undefined or lack a field, so it is read with `?.` below. A missing or empty
  // `headerImage` falls back to the standard logo.
  const content = validFields(
    CONTENT_MODEL,
    useSelector((state: PlatformState) => state.splashStore.becomeInfluencer),
  );
  const { influencerStatus } = useProfileStore();
  const isInfluencer = isUserInfluencer(influencerStatus);
  // Requests the status once, when the page is mounted, as the stored one may be missing or out of
  // date.
  useEffect(() => dispatch(fetchInfluencerStatus()), []);
  // A screen stays mounted while others lie on top of it. Without this check, a change of status
  // could navigate away from the screen that the player is looking at.
  const isFocused = useIsFocused();
  // Runs again when the status or the focus changes, so an affiliate is redirected whether the
  // status was known from the start, arrives later, or changes while another screen is in front.
  useEffect(() => {
    if (!isInfluencer || !isFocused) return;
    // A link may open this screen while the affiliate's home is already open.
    const isHomeOpen = navigation.getState().routes.some(({ name }) => name === 'VellionHome');
    // If the home is already among the routes, replacing this page would add a second one.
    // Otherwise the home takes this page's place, so that going back from it doesn't lead here and
    // straight into the redirect again.
    if (isHomeOpen) navigate('VellionHome');
    else replace('VellionHome');
  }, [isInfluencer, isFocused, navigation]);
  // This return has to stay below the hooks. If it came earlier, the number of hooks would change
  // once the status arrives, which React doesn't allow.
  if (isInfluencer) return null;
  const header = (
    <HeaderRow>
      <BackButton onPress={navigation.goBack} />
      <Image
        source={{ uri: content?.headerImage || CdnImages.vellionLogo }}
        alt="Vellion"
        resizeMode="contain"
        style={styles.logo}
      />
    </HeaderRow>
  );
  // The button is busy only for null, the unknown status. `route.params` is undefined when the
  // page is opened without parameters, and the button is then enabled.
  const joinButton = (
    <MainButton
      title={text('joinButton')}
      // Busy until it is known whether the player is an affiliate, who can't join again.
      isBusy={influencerStatus === null}
      // Set only by links that open this page.
      disabled={Boolean(route.params?.disableJoin)}
      onPress={() => navigate('SubmitProfile')}
    />
  );
  // The four parts of the heading are joined without spaces, since JSX drops the line breaks
  // between them, so any space must be in the translations. To add a question, extend the list of
  // numbers and add both texts, such as `faq7` and `info7`. The first question gets no line above
  // it.
  return (
    <Screen title="Vellion" header={header} footer={joinButton}>
      <View style={styles.top}>
        <GradientFill colors={GRADIENTS.withdrawOfferCard} />
        <Image source={{ uri: CdnImages.becomeInfluencerCoin }} style={styles.picture} />
        <TXText role="heading" type={fontType.BC_24} weight={FONTS.semiBold} style={styles.centred}>
          {text('title1')}
          <Highlight>{text('title2')}</Highlight>
          {text('title3')}
          <Highlight>{text('title4')}</Highlight>
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.centred}>
          {text('subTitle')}
        </TXText>
      </View>
      <Titles title={text('benefitTitle')} />
      <View style={styles.tiles}>
        <BenefitItem
          title={text('bigWinningsTitle')}
          subtitle={content?.bigWinningsContent}
          image={CdnImages.earnBecomeAnInfluencer}
        />
        <BenefitItem title={text('realtimeTitile')} subtitle={text('realtimeContent')} image={CdnImages.realTime} />
        <BenefitItem title={text('supportTitle')} subtitle={text('supportContent')} image={CdnImages.support} />
        <BenefitItem title={text('reportTitle')} subtitle={text('reportContent')} image={CdnImages.report} />
      </View>
      <Titles title={text('howTitle')} subtitle={getBrandName(text('howSubtitle'))} />
      <View style={styles.tiles}>
        <HowItWorksItem icon="link" title={text('joinTitle')} subtitle={text('joinSubtitle')} />
        <HowItWorksItem icon="megaphone" title={text('promoTitle')} subtitle={text('promoSubtitle')} />
      </View>
      <Titles title={text('faqTitle')} subtitle={getBrandName(text('faqSubtitle'))} />
      <View style={styles.questions}>
        {([1, 2, 3, 4, 5, 6] as const).map((number) => (
          <View key={number} style={number > 1 && styles.nextQuestion}>
            <FAQItem question={text(`faq${number}`)} answer={getBrandName(text(`info${number}`))} />
          </View>
        ))}
      </View>
    </Screen>
  );
}

/**
 * Used inside another `TXText`, so that the coloured words flow within the same heading. It
 * repeats the size and weight of that heading, and they should be changed together.
 */
const Highlight = ({ children }: { children: string }) => (
  <TXText type={fontType.BC_24} weight={FONTS.semiBold} color={THEME.notice}>
    {children}
  </TXText>
);

/**
 * Without a subtitle, as for the benefits, only the heading is shown.
 */
const Titles = ({ title, subtitle }: { title: string; subtitle?: string }) => (
  <View style={styles.titles}>
    <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
      {title}
    </TXText>
    {subtitle && (
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {subtitle}
      </TXText>
    )}
  </View>
);

/**
 * The subtitle takes up the spare height, which pushes the pictures to the bottom edge of tiles in
 * the same row even if their texts differ in length. It may be undefined, as one of the texts
 * comes from the store.
 */
const BenefitItem = ({ title, subtitle, image }: { title: string; subtitle?: string; image: string }) => (
  <View style={styles.tile}>
    <GradientFill colors={GRADIENTS.withdrawOfferCard} />
    <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
      {inOneLine(title)}
    </TXText>
    <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.grow}>
      {subtitle}
    </TXText>
    <Image source={{ uri: image }} resizeMode="contain" style={styles.tilePicture} />
  </View>
);

/**
 * Combines the layout of a benefit's tile with the centring and plain background of `step`. Here
 * it is the subtitle whose line breaks are removed, not the title.
 */
const HowItWorksItem = ({ icon, title, subtitle }: { icon: MoreIconName; title: string; subtitle: string }) => (
  <View style={[styles.tile, styles.step]}>
    <MoreIcon name={icon} size={normalize(32)} color={THEME.accent} />
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.centred}>
      {title}
    </TXText>
    <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.centred}>
      {inOneLine(subtitle)}
    </TXText>
  </View>
);

/**
 * Shared by the plus and the minus, so that the question's text doesn't shift when one replaces
 * the other.
 */
const SIGN = { size: normalize(16), color: THEME.supportingText };

/**
 * Each question keeps its own state, so several can be open at once, and opening one doesn't close
 * another. `aria-expanded` tells screen readers what the sign shows. An `activeOpacity` of 1 keeps
 * the row from fading when pressed.
 */
function FAQItem({ question, answer }: { question: string; answer: string }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <OpacitySurface activeOpacity={1} aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.question}>
      <View style={styles.questionRow}>
        <TXText type={fontType.BC_14} weight={FONTS.medium} style={styles.grow}>
          {question}
        </TXText>
        {isOpen ? <MoreIcon name="minus" {...SIGN} /> : <Icon name="plus" {...SIGN} />}
      </View>
      {isOpen && (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {answer}
        </TXText>
      )}
    </OpacitySurface>
  );
}

/**
 * The tiles form two columns: two of 45% fit in a row and a third would need 135%, so it wraps,
 * and `flexGrow` then fills the remaining width. `overflow: 'hidden'` cuts the gradient off at the
 * rounded corners.
 */
const styles = StyleSheet.create({
  // The margin is as wide as the arrow on the other side, so that the logo is centred.
  logo: { flex: 1, height: normalize(23), marginRight: normalize(20) },
  top: {
    alignItems: 'center',
    borderRadius: normalize(16),
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(20),
  },
  picture: { height: normalize(150), width: normalize(200) },
  centred: { textAlign: 'center' },
  titles: { gap: normalize(4), marginTop: normalize(12) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: normalize(12) },
  tile: {
    borderRadius: normalize(16),
    flexBasis: '45%',
    flexGrow: 1,
    gap: normalize(8),
    overflow: 'hidden',
    padding: normalize(12),
  },
  tilePicture: { alignSelf: 'stretch', height: normalize(56) },
  step: { alignItems: 'center', backgroundColor: THEME.card },
  grow: { flex: 1 },
  questions: { backgroundColor: THEME.card, borderRadius: normalize(16), paddingHorizontal: normalize(16) },
  nextQuestion: { borderTopColor: THEME.line, borderTopWidth: 1 },
  question: {
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: normalize(56),
    paddingVertical: normalize(12),
  },
  questionRow: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
});
