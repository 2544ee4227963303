/*
 * Loads the offers for the amount of the chosen withdrawal, and lets the player pick one of them.
 * `WithdrawOffers` does the loading and shows placeholders, an error with a retry, or `Offers`,
 * which keeps the choice. Confirming stores the offer in the withdrawal in progress and then opens
 * the GST confirmation, which finds it there. Beside this runs the help: a button in the header
 * opens a video, and a coach mark points to that button once.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { useFetched } from '@/platform/core/http/useFetched';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { getWithdrawalOptions } from '../calls';
import { WithdrawOfferCard } from '../components/WithdrawOfferCard';
import { helpMeChoosePressed, offerChosen, offersLoaded, sendWithdrawFlowBackBtnEvents } from '../events';
import { useChosenWithdrawal } from '../useChosenWithdrawal';
import { chooseOffer } from '../withdrawalInProgress';
import type { WithdrawalOffer, WithdrawalOffers } from '../withdrawalRecords';

/** The offers for withdrawing without TDS: a part goes to the bank, the rest to the game balance. */
export function WithdrawOffers({ navigation }: ScreenProps<'WithdrawOffer'>) {
  // The amount and the account are not in the route's parameters. They come from the withdrawal in
  // progress, which an earlier step must have set.
  const chosenWithdrawal = useChosenWithdrawal();
  // Without a chosen withdrawal this is `NaN`, because `Number(undefined)` is. That counts as
  // false, so the check for the subtitle below leaves it out instead of showing "NaN". With the
  // text "500" it is the number 500.
  const amount = Number(chosenWithdrawal?.amount);
  const { fetched, retry } = useFetched(async () => {
    // Without a chosen withdrawal, `useChosenWithdrawal` opens the withdraw screen instead.
    if (!chosenWithdrawal) return undefined;
    const offers = await getWithdrawalOptions(amount);
    // Reports both outcomes of a finished call: true when offers came back, false when the result
    // is undefined. If the call throws, this line is not reached.
    offersLoaded(amount, offers !== undefined);
    return offers;
  });
  // The event goes out before the navigation, as leaving can unmount this screen.
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  const { isCoachMarkShown, setCoachMarkShown } = useCoachMark();
  // Used by the button in the header and by its copy in the coach mark. The mark has to close
  // first, or it would remain open together with the video. From the header it is already closed,
  // and setting it to false again changes nothing.
  const playHelp = () => {
    setCoachMarkShown(false);
    openPlatformDialog('VIDEO_PLAYER', { videoId: VIDEO_ID });
    helpMeChoosePressed();
  };
  // The same title, amount and buttons go to the placeholder, the error and the offers, so the
  // header looks alike while the content changes. Without a video, `headerEnd` is false, which
  // React renders as nothing.
  const page = {
    title: languagesJson.getValue('withdrawCashNew', 'requestedAmount'),
    subtitle: amount ? (
      <TXText type={fontType.BC_16} weight={FONTS.bold}>
        {getCommaSeparatedNumber(amount)}
      </TXText>
    ) : undefined,
    onBack: goBack,
    headerEnd: hasVideo() && <HelpButton onPress={playHelp} />,
  };
  // `Offers` is mounted only when the offers have arrived. It relies on this, because its initial
  // state is computed from them on the first render and not again. The names in the placeholder
  // list serve only as keys for its three bars.
  return (
    <>
      {fetched.state === 'shown' ? (
        <Offers {...page} offers={fetched.value} />
      ) : (
        <Screen {...page}>
          {fetched.state === 'failed' ? (
            <ApiFailed onRetry={retry} />
          ) : (
            <View aria-busy style={styles.pack}>
              {['regular', 'saver', 'super saver'].map((name) => (
                <Shimmer key={name} width="100%" height={normalize(64)} style={styles.waiting} />
              ))}
            </View>
          )}
        </Screen>
      )}
      {isCoachMarkShown && <CoachMark onPlay={playHelp} onClose={() => setCoachMarkShown(false)} />}
    </>
  );
}

/**
 * Everything except `offers` is handed on to `Screen` unchanged, so these names must match the
 * props of `Screen`.
 */
interface OffersProps {
  title: string;
  subtitle: ReactNode;
  onBack: () => void;
  headerEnd: ReactNode;
  offers: WithdrawalOffers;
}

/** Lets the player choose an offer. Those of the booster pack put more of the amount into the game balance. */
function Offers({ offers, ...page }: OffersProps) {
  // The first two are the lists to show, and the other two are types of offers. The preselected
  // type decides what is chosen at the start, while the recommended type only marks a card and
  // chooses nothing.
  const { regularPack, boosterPack, selectedOfferType, recommendedOfferType } = offers;
  // If both packs contain the type of offer that the server preselects, the one in the booster pack is chosen.
  const [chosen, choose] = useState(() =>
    [...regularPack, ...boosterPack].findLast(({ offerType }) => offerType === selectedOfferType),
  );
  // Decided once, on the first render. If an offer is preselected, the cards start expanded, and
  // otherwise the setting decides. It has no setter, so a later choice by the player does not
  // change the value.
  const [startsExpanded] = useState(() => Boolean(chosen || getConfig('withdraw_config')?.expandOfferCards));
  // The offer must be stored before navigating. The confirmation gets no parameters, and it shows
  // the calculation with TDS if it finds no offer in the withdrawal. The check for a choice also
  // narrows the type for the calls after it.
  const confirm = () => {
    if (!chosen) return;
    offerChosen(chosen);
    chooseOffer(chosen);
    navigate('withdrawalconfirmationgst');
  };
  // Builds the cards of one pack, and runs once for each pack. The key is the request's ID and not
  // the type of offer, since both packs may contain the same type.
  const cardsOf = (pack: WithdrawalOffer[]) =>
    pack.map((offer) => (
      <WithdrawOfferCard
        key={offer.withdrawRequestId}
        offer={offer}
        isChosen={offer.offerType === chosen?.offerType}
        isRecommended={offer.offerType === recommendedOfferType}
        startsExpanded={startsExpanded}
        onChoose={() => choose(offer)}
      />
    ));
  // Both packs are in one radio group, because there is a single choice across them. The divider
  // appears only when there is a booster pack to separate. The button stays disabled until an
  // offer is chosen, so `confirm` has one to store.
  return (
    <Screen
      {...page}
      footer={
        <MainButton title={languagesJson.getValue('withdrawCashNew', 'confirm')} disabled={!chosen} onPress={confirm} />
      }
    >
      <View role="radiogroup" style={styles.pack}>
        {cardsOf(regularPack)}
        {boosterPack.length > 0 && <BoosterDivider />}
        {cardsOf(boosterPack)}
      </View>
    </Screen>
  );
}

/** The settings name the picture after VuzuvEzezi, a similar offer after a match. */
function BoosterDivider() {
  // If the settings give no picture, just the two lines remain. Both have `flex: 1`, so they share
  // the whole width except for the gap between them.
  const uri = useSelector((state: PlatformState) => state.splashStore.vuzuvEzeziImgUrl);
  return (
    <View style={styles.divider}>
      <View style={styles.line} />
      {uri ? <Image alt="Super Boost" source={{ uri }} resizeMode="contain" style={styles.booster} /> : null}
      <View style={styles.line} />
    </View>
  );
}

const VIDEO_ID = 'withdrawalHelp';
/**
 * A function and not a constant, so that the settings are read at each call and not when the
 * module loads. If a level of the settings is missing, the result is false, and both the button
 * and the coach mark stay away.
 */
const hasVideo = () => Boolean(getConfig('videoComms_config')?.videos?.[VIDEO_ID]?.enabled);

/** On the first visit after a sign-in, a coach mark explains the button "Help me choose". */
function useCoachMark() {
  // Starts as false, because the stored flag can be read only asynchronously. A player who has
  // already seen the mark therefore does not see it flash up.
  const [isCoachMarkShown, setCoachMarkShown] = useState(false);
  useEffect(() => {
    // Without a video there is no button to explain. Returning here also leaves the stored flag
    // untouched, so the mark can still appear on a later visit when the video is enabled.
    if (!hasVideo()) return;
    // The flag is saved as soon as the mark appears, and not when it closes. A player who leaves
    // the app with the mark still open does not see it again on the next visit.
    void AsyncStorageProvider.getIsHelpMeChooseCoachMarkShown().then((wasShown) => {
      if (wasShown) return;
      setCoachMarkShown(true);
      void AsyncStorageProvider.setIsHelpMeChooseCoachMarkShown();
    });
  }, []);
  return { isCoachMarkShown, setCoachMarkShown };
}

/**
 * Covers the window and repeats the help button near the top right. Leaving the popup closes only
 * the mark, while pressing the button also opens the video.
 */
function CoachMark({ onPlay, onClose }: { onPlay: () => void; onClose: () => void }) {
  // The popup is laid out from the top of the window, so the height of the status bar or notch has
  // to be added here. With an inset of 40, for example, the button starts 4 scaled units below it.
  const { top } = useSafeAreaInsets();
  return (
    <PopupWindow onLeave={onClose}>
      <View style={[styles.coach, { paddingTop: top + normalize(4) }]}>
        {/* A copy of the screen's own button, which is dark below the backdrop. */}
        <HelpButton onPress={onPlay} />
        {/* Taps on the text reach the backdrop, and close the coach mark. */}
        <View style={styles.coachText}>
          <TXText type={fontType.BC_20} weight={FONTS.bold} style={styles.coachMessage}>
            {languagesJson.getValue('withdrawCashNew', 'helpMeChooseCoachMarkMessage')}
          </TXText>
        </View>
      </View>
    </PopupWindow>
  );
}

/** Opens a video about the offers. */
const HelpButton = ({ onPress }: { onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.help}>
    <TXText type={fontType.BC_10} weight={FONTS.medium} style={styles.helpText}>
      {languagesJson.getValue('withdrawCashNew', 'helpMeChoose')}
    </TXText>
    <Icon name="play-circle-fill" size={normalize(20)} />
  </OpacitySurface>
);

/**
 * `box-none` on `coach` lets the container ignore touches while its children can still receive
 * them. That keeps the button usable, and taps beside it go through to what lies behind.
 * `coachText` uses `none`, which excludes its children as well.
 */
const styles = StyleSheet.create({
  pack: { gap: normalize(12) },
  waiting: { borderRadius: normalize(16) },
  divider: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  line: { backgroundColor: THEME.line, flex: 1, height: 1 },
  booster: { height: normalize(32), width: normalize(140) },
  help: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(24),
    flexDirection: 'row',
    gap: normalize(4),
    minHeight: normalize(48),
    paddingHorizontal: normalize(12),
  },
  helpText: { width: normalize(52) },
  coach: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    backgroundColor: THEME.shade,
    gap: normalize(16),
    paddingHorizontal: normalize(16),
    pointerEvents: 'box-none',
  },
  coachText: { pointerEvents: 'none', width: '70%' },
  coachMessage: { textAlign: 'right' },
});
