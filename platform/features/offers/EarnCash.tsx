import { type RouteProp, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PullToRefresh } from '@/device/PullToRefresh';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getBannerConfigJSON } from '@/platform/core/settings/settingsActions';
import type { OfferBanner } from '@/platform/core/settings/settingsResults';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp, isIos } from '@/platform/core/utils/editions';
import { CdnImages } from '@/platform/ui/CdnImages';
import { PageHeader } from '@/platform/ui/headers/PageHeader';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useLatestRequest } from '@/platform/ui/useLatestRequest';
import { getActiveMissionsList } from '../missions/calls';
import type { Mission } from '../missions/mission';
import { AdBanner } from '../stories/AdBanner';
import { MissionCarrousel } from './MissionCarrousel';
import { isBannerUsable, navigateFromPromoList } from './navigateFromPromoList';
import type { EarnCashParams } from './routes';

const MAX_MISSIONS = 5;

/** The "Earn Cash" screen: missions and offers, with which players earn something besides playing. */
export function EarnCash({ route }: { route: RouteProp<{ EarnCash: EarnCashParams | undefined }> }) {
  const { headerShown, onPressPlayGame, onLanding } = route.params ?? {};
  // A link can only pass strings.
  const openGames = typeof onPressPlayGame === 'function' ? onPressPlayGame : () => navigate('Lobby', { tab: 'ONE' });
  const navigation = useNavigation();
  const { missions, needsKyc, load, retry } = useFirstMissions();
  const [isRefreshing, setRefreshing] = useState(false);
  const dispatch = useDispatch();
  const isMounted = useIsMounted();
  useFocusEffect(
    useCallback(() => {
      if (typeof onLanding === 'function') onLanding();
    }, [onLanding]),
  );
  const loadBanners = () => dispatch(getBannerConfigJSON(() => isMounted.current && setRefreshing(false)));
  const refresh = () => {
    setRefreshing(true);
    void load();
    loadBanners();
  };
  // `PlatformComponent` reloads the banners, because Home shows them too.
  useOnReconnect(() => void load());
  return (
    <View style={styles.screen}>
      {headerShown !== false && <PageHeader pageNameCt="Earn Money" goBack={navigation.goBack} />}
      <ScrollView
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      >
        <MissionCarrousel missions={missions} needsKyc={needsKyc} onRetry={retry} onPressPlayGame={openGames} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.title}>
          Offers
        </TXText>
        <View style={styles.offers}>
          {isFreeApp() ? (
            <AdBanner imageUrl={CdnImages.referralScreenAd} source="EarnMore" imageStyle={styles.advert} />
          ) : (
            <Offers />
          )}
        </View>
      </ScrollView>
    </View>
  );
}

/** Loads the first missions at each visit, and after each claim on any screen. */
function useFirstMissions() {
  const [missions, setMissions] = useState<Mission[] | 'failed'>();
  const [needsKyc, setNeedsKyc] = useState(false);
  const isMounted = useIsMounted();
  const latestRequest = useLatestRequest();
  const load = async () => {
    const isNewest = latestRequest.begin();
    const active = await getActiveMissionsList();
    if (!isMounted.current || !isNewest()) return;
    // Missions are only blocked until the player has verified their identity.
    if (active) setNeedsKyc(active.isBlocked);
    setMissions((previous) => active?.list.slice(0, MAX_MISSIONS) ?? previous ?? 'failed');
  };
  const retry = () => {
    setMissions(undefined);
    void load();
  };
  const loadAgain = useEffectEvent(() => void load());
  useFocusEffect(useCallback(() => loadAgain(), []));
  useEffect(() => addEventListener(EVENTS.MISSION_CLAIM_SUCCESS, 'EarnCash', () => loadAgain()), []);
  return { missions, needsKyc, load, retry };
}

/** The server marks such banners in several ways. */
const isOfOtherGame = ({ screenName, sports, name = '' }: OfferBanner) =>
  screenName === 'poker' || sports === 'GAMES' || sports === 'RUMMY' || /rummy|poker/i.test(name);

function Offers() {
  const banners = useSelector(({ splashStore }: PlatformState) => splashStore.banners);
  if (!banners) return <Shimmer width="100%" height={normalize(140)} style={styles.placeholder} />;
  // Apps on iOS may not advertise the games of other apps.
  const visibleBanners = banners.filter(
    (banner) => banner.imageUrl && isBannerUsable(banner) && !(isIos() && isOfOtherGame(banner)),
  );
  if (visibleBanners.length === 0) return <NoOffer />;
  return visibleBanners.map((banner, index) => (
    <OpacitySurface
      key={banner._id ?? banner.imageUrl}
      aria-label={banner.headerText || banner.name}
      onPress={() => navigateFromPromoList(banner, index)}
    >
      <Image source={{ uri: banner.imageUrl }} style={styles.banner} />
    </OpacitySurface>
  ));
}

const NoOffer = () => (
  <View style={styles.none}>
    <Icon name="check-circle" size={normalize(44)} color={THEME.faintText} />
    <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.noneText}>
      {'You don’t have any offers yet, \ncome back later.'}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: THEME.page, flex: 1 },
  content: { paddingBottom: 24, paddingTop: normalize(8) },
  title: { marginHorizontal: normalize(16), marginTop: normalize(24) },
  offers: { gap: normalize(12), padding: normalize(16), paddingTop: normalize(12) },
  advert: { height: normalize(70) },
  placeholder: { borderRadius: normalize(10) },
  // The pictures contain text, so they must not be cropped.
  banner: { aspectRatio: 328 / 110, borderRadius: normalize(12), width: '100%' },
  none: { alignItems: 'center', gap: normalize(12), padding: normalize(24) },
  noneText: { textAlign: 'center' },
});
