/*
 * Shows the stored profile of an affiliate as read-only cards and fetches it if the name is
 * missing. The screen reads the record from the shared store, settles whether it is loading,
 * failed or empty, and hands it down to four sections without state of their own. These are built
 * from the same few pieces: a titled container, labelled values, text buttons and table cells. The
 * one thing a section reports back is the address of a document image, which the screen then opens
 * in a modal.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { InfoTooltip } from '@/platform/ui/InfoTooltip';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { ImageModal } from '../components/ImageModal';
import { TermsText } from '../components/TermsText';
import { VellionShareButton } from '../components/VellionShareButton';
import { getCalendarDate } from '../dateRanges';
import { FANTASY_GAME_TYPE, fetchPersonalInfo } from '../influencerActions';
import type { Affiliate, Payout } from '../records';
import { INFLUENCER_GAME_NAME, INFLUENCER_TERM_TYPE } from '../tables';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('personalDetails');

/** Shows affiliates their own data: profile, documents, payout terms and social media. */
export function PersonalDetails({ navigation }: ScreenProps<'PersonalDetails'>) {
  // Renamed to `record` because the screen works with `influencer` below, which also covers an
  // empty answer. The phone number is stored beside the record and not in it, so it is passed on
  // separately.
  const { mobile, influencer: record } = useAffiliate().personalInfo;
  const state = useCallState(fetchPersonalInfo);
  // The server may return no record. Then show empty fields, and not that they are loading.
  const influencer = record ?? (state === 'loaded' ? {} : undefined);
  // The address of the document being viewed. Undefined means that the modal is closed, so no
  // second flag is needed.
  const [image, setImage] = useState<string>();
  // Shared by the first load, the refresh of the screen and the retry button. The refresh
  // indicator runs only when there are fields to show; during the first load the placeholder does
  // that job.
  const refresh = () => dispatch(fetchPersonalInfo());
  // The test is on the name and not on the record, so a record that arrived without a name is
  // requested again each time the screen opens. A record with a name is shown from the store
  // without a request.
  const loadIfMissing = useEffectEvent(() => {
    if (!influencer?.affliateEntityName) refresh();
  });
  useEffect(() => loadIfMissing(), []);
  return (
    <Screen
      title={languagesJson.getValue('headerTitle', 'personalDetails')}
      onBack={navigation.goBack}
      refresh={{ isRunning: state === 'loading' && influencer !== undefined, start: refresh }}
    >
      {state === 'failed' && <ApiFailed onRetry={refresh} />}
      {!influencer && state !== 'failed' && <MatchListLoader items={3} customHeight={normalize(240)} />}
      {influencer && (
        <>
          <PersonalInfo influencer={influencer} mobile={mobile} />
          <KycDetails influencer={influencer} openImage={setImage} />
          <PaymentDetails influencer={influencer} />
          <SocialDetails influencer={influencer} />
        </>
      )}
      <TermsText />
      {image && <ImageModal image={image} closeModal={() => setImage(undefined)} />}
    </Screen>
  );
}

/**
 * The sections expect a record, though it may be empty. The screen renders them only once
 * `influencer` is defined, so each field can be missing but the object cannot.
 */
interface PartProps {
  influencer: Affiliate;
}

/**
 * A missing value still gives a labelled, empty box, so the list of fields looks the same for
 * every affiliate.
 */
const PersonalInfo = ({ influencer, mobile }: PartProps & { mobile?: string }) => (
  <InfoContainer title={text('profileInfo')}>
    <InfoItem title={text('name')} value={influencer.affliateEntityName} />
    <InfoItem title={text('email')} value={influencer.email} />
    <InfoItem title={text('phone')} value={mobile} />
    <InfoItem title={text('referral')} value={influencer.referralPromoCode} />
  </InfoContainer>
);

/**
 * Identity and bank data. A button to view a document appears right after the fields it belongs
 * to, and only if the record has an address for its image.
 */
function KycDetails({ influencer, openImage }: PartProps & { openImage: (address: string) => void }) {
  // Taking the addresses out as constants lets TypeScript keep the result of the checks below
  // inside the `onPress` callbacks. Read from `influencer` there, they could be undefined again.
  const { panImageUrl, chequeOrBankStatementCopyUrl: bankImageUrl } = influencer;
  return (
    <InfoContainer title={text('kycDetails')}>
      <InfoItem title={text('panName')} value={influencer.panHolderName} />
      <InfoItem title={text('panNumber')} value={influencer.pan} />
      {panImageUrl && <ItemButton title={text('viewPan')} onPress={() => openImage(panImageUrl)} />}
      <InfoItem
        title={languagesJson.getValue('influencerKycForm', 'panDobPlaceholder')}
        value={getCalendarDate(influencer.panHolderDob)}
      />
      <InfoItem title={text('bankNumber')} value={influencer.currentAccountNumber} />
      <InfoItem title={text('bankHolderName')} value={influencer.currentFullNameInBank} />
      <InfoItem title={text('ifsc')} value={influencer.currentIfsc} />
      {bankImageUrl && <ItemButton title={text('viewBank')} onPress={() => openImage(bankImageUrl)} />}
      <InfoItem title={text('gst')} value={influencer.currentGstin} />
    </InfoContainer>
  );
}

/**
 * Lays out a small table by hand: a head row, then one row for each payout. A game can appear more
 * than once with different terms, so the row key joins the game type and the term model; that pair
 * must be unique. Without payout details only the head row remains.
 */
const PaymentDetails = ({ influencer }: PartProps) => (
  <InfoContainer title={text('paymentDetails')}>
    <View style={styles.payout}>
      <PayoutCell title={languagesJson.getValue('myGamesData', 'game')} isHead />
      <PayoutCell title={text('termType')} info={getBrandName(text('termInfo'))} isHead />
      <PayoutCell title={text('payoutPercentage')} isHead isNarrow />
    </View>
    {influencer.gameWisePayoutDetails?.map((payout) => (
      <PayoutRow key={`${payout.gameType} ${payout.termModel}`} payout={payout} />
    ))}
    <InfoItem title={text('activeDate')} value={getCalendarDate(influencer.activationTimestamp)} />
    <VellionShareButton />
  </InfoContainer>
);

/**
 * Stands in for a missing term model. A missing `gameType` becomes a real game, but a missing term
 * must not be taken for one of the terms, so it is looked up under a number of its own.
 */
const UNKNOWN_TERM = -1;

/** The server may leave out a `gameType` of 0, which is fantasy sports. */
const PayoutRow = ({
  payout: { gameType = FANTASY_GAME_TYPE, termModel = UNKNOWN_TERM, payoutPercentage, toolTipMsg },
}: {
  /**
   * The percentage is tested with `??`, so 0 is shown as "0%", while a missing one leaves just the
   * "%" sign.
   */
  payout: Payout;
}) => (
  <View style={styles.payout}>
    <PayoutCell title={INFLUENCER_GAME_NAME[gameType]} info={toolTipMsg} />
    <PayoutCell title={INFLUENCER_TERM_TYPE[termModel]} />
    <PayoutCell title={`${payoutPercentage ?? ''}%`} isNarrow />
  </View>
);

/**
 * The optional title lets a lookup that finds no name leave its cell blank while the columns keep
 * their places.
 */
interface CellProps {
  title?: string;
  /**
   * An empty text counts as no information and leaves the tooltip out.
   */
  info?: string;
  isHead?: boolean;
  /**
   * Must be set for the same column in the head row and in the payout rows, or the columns no
   * longer line up.
   */
  isNarrow?: boolean;
}

/**
 * One cell of the payout table, for head and body alike. The head differs in weight and colour,
 * not in size, so both kinds of row divide their width in the same way.
 */
const PayoutCell = ({ title, info, isHead, isNarrow }: CellProps) => (
  <View style={[styles.cell, isNarrow && styles.narrow]}>
    <TXText
      type={fontType.BC_12}
      weight={isHead ? FONTS.regular : FONTS.medium}
      color={isHead ? THEME.onWhite.supportingText : THEME.onWhite.text}
      style={styles.cellText}
    >
      {title}
    </TXText>
    {info ? <InfoTooltip info={info} /> : null}
  </View>
);

/**
 * Links are shown as plain text to select and copy; pressing them opens nothing.
 */
const SocialDetails = ({ influencer }: PartProps) => (
  <InfoContainer title={text('socialDetails')}>
    <InfoItem title={text('telegramGroup')} value={influencer.telegramLink} />
    <InfoItem title={text('telegramFollowers')} value={influencer.telegramFollowerCount} />
    <InfoItem title={text('whatsappLink')} value={influencer.whatsappLink} />
    <InfoItem title={text('facebookLink')} value={influencer.facebookLink} />
    <InfoItem title={text('youtubeLink')} value={influencer.youtubeLink} />
    <InfoItem title={text('anyLink')} value={influencer.otherSocialMediaAccountsLink} />
    <VellionShareButton />
  </InfoContainer>
);

/**
 * The heading stands outside the card. The card spaces its children with a gap, so sections need
 * no margins between their fields, and fields that are left out leave no hole.
 */
const InfoContainer = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.container}>
    <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
      {title}
    </TXText>
    <View style={styles.card}>{children}</View>
  </View>
);

/**
 * The text is selectable so that long values such as account numbers can be copied. The box has a
 * minimum height, so it keeps its shape without a value and grows when a long link wraps.
 */
const InfoItem = ({ title, value }: { title: string; value?: string }) => (
  <View style={styles.item}>
    <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
      {title}
    </TXText>
    <View style={styles.value}>
      <TXText selectable type={fontType.BC_14} color={THEME.onWhite.text}>
        {value}
      </TXText>
    </View>
  </View>
);

/**
 * A text button between the fields of a card. It is 48 high to be easy to press, and its style
 * takes back the space this would add.
 */
const ItemButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.button}>
    <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.success}>
      {title}
    </TXText>
  </OpacitySurface>
);

/**
 * Some values depend on each other. The vertical margin of -12 on `button` cancels the `gap` of 12
 * in `card`, so change them together. Table cells share the width as 2 : 2 : 1.2, after the gaps.
 * `cellText` may shrink, so that a long title wraps and leaves room for the tooltip icon.
 */
const styles = StyleSheet.create({
  container: { gap: normalize(8) },
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    padding: normalize(16),
  },
  item: { gap: normalize(4) },
  value: {
    backgroundColor: THEME.onWhite.line,
    borderRadius: normalize(10),
    justifyContent: 'center',
    minHeight: normalize(44),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
  button: { justifyContent: 'center', marginVertical: normalize(-12), minHeight: 48 },
  payout: { flexDirection: 'row', gap: normalize(8) },
  cell: { alignItems: 'center', flex: 2, flexDirection: 'row', gap: normalize(4) },
  narrow: { flex: 1.2 },
  cellText: { flexShrink: 1 },
});
