import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  AdBanner,
  FONTS,
  fontType,
  getFormattedAmount,
  MoneyText,
  normalize,
  upgradeConfig,
  WalletModal,
} from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents as SharedMixpanelEvents } from '@/src/core/analytics/routeRelatedEvents';
import { useShallowSelector } from '@/src/core/store';
import { playstoreImgUrl } from '@/src/images/lobbyImageSets';
import { Button } from '@/src/ui/Button';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { CdnImages } from '../adverts/CdnImages';
import { openAdvert } from '../adverts/openAdvert';
import { MixpanelEvents as LobbyMixpanelEvents } from '../events';
import { useFreeWalletText } from './useFreeWalletText';

function claim() {
  mixpanelEvent(LobbyMixpanelEvents.CLAIM_NOW_CLICKED_IN_FREE_APP_WALLET);
  openAdvert('claimNowFromWalletBannerContainer', 'Wallet');
}

/** The free edition has no money, but rewards (discount credits) that its players can use in the cash edition. */
export function FreeAppWallet() {
  const freeWalletText = useFreeWalletText();
  const hasRewards = useShallowSelector((state) => (state.profileStore.discountCreditBalance ?? 0) > 0);
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  useEffect(() => mixpanelEvent(SharedMixpanelEvents.MY_WALLET_PAGE_LOAD, { source: 'freeApp' }), []);
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Text role="heading" fontSize={16} weight="medium">
        {freeWalletText('pageHeader')}
      </Text>
      <View style={styles.card}>
        <Image source={playstoreImgUrl.crownReawrds} width={CROWN} height={CROWN} />
        <View style={styles.rewards}>
          <TouchableView
            aria-label={freeWalletText('modalTitle')}
            onPress={() => setIsHelpOpen(true)}
            hitSlop={TOUCH_MARGIN}
            style={styles.row}
          >
            <Text fontSize={12}>{freeWalletText('balanceType')}</Text>
            <Image source={playstoreImgUrl.infoIcon} width={SMALL} height={SMALL} />
          </TouchableView>
          <View style={styles.row}>
            <MoneyText
              balance="discountCreditBalance"
              format={getFormattedAmount}
              type={fontType.BC_20}
              weight={FONTS.medium}
            />
            <CreditCoin size={SMALL} />
          </View>
        </View>
        <Button aria-label={freeWalletText('claimBalanceCta')} height={48} style={styles.claim} onPress={claim}>
          <View style={styles.label}>
            <Text fontSize={13} weight="semibold">
              {freeWalletText('claimBalanceCta')}
            </Text>
            <Image source={playstoreImgUrl.freeAppLockIcon} width={SMALL} height={SMALL} />
          </View>
        </Button>
      </View>
      {hasRewards && upgradeConfig().showWalletAd && (
        <View style={styles.advert}>
          <AdBanner imageUrl={CdnImages.walletScreenAd} source="Wallet" />
        </View>
      )}
      {isHelpOpen && (
        <WalletModal
          modalContent={{
            title: freeWalletText('modalTitle'),
            desc: freeWalletText('modalDescription'),
            icon: <Image source={playstoreImgUrl.crownReawrds} width={HELP_CROWN} height={HELP_CROWN} />,
          }}
          onDismiss={() => setIsHelpOpen(false)}
        />
      )}
    </ScrollView>
  );
}

const CROWN = normalize(40);
const HELP_CROWN = normalize(24);
const SMALL = normalize(16);
const TOUCH_MARGIN = { top: 12, bottom: 4, left: 12, right: 12 };
const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  content: { gap: normalize(16), padding: normalize(16) },
  card: {
    alignItems: 'center',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(20),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(16),
  },
  // Extends over the page's padding to the edges of the screen.
  advert: { marginHorizontal: normalize(-16) },
  rewards: { flex: 1, gap: normalize(4) },
  row: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: normalize(6) },
  claim: { width: normalize(128) },
  label: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
});
