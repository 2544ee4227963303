import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { actionCreator, getFormattedAmount, labelShadow, navigate, normalize, PlatformRoutes } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { store, useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { advertFor, openAdvert } from '../adverts/openAdvert';
import { MixpanelEvents } from '../events';
import { useFreeWalletText } from './useFreeWalletText';

const ADVERT = 'claimNowFromLobbyBannerContainer';

function claim() {
  // Despite its name, this event also stands for claiming rewards.
  mixpanelEvent(MixpanelEvents.MPF_ADD_CASH_INITIATED);
  if (advertFor(ADVERT).showAd) openAdvert(ADVERT, 'LobbyHeader');
  else navigate(PlatformRoutes.MY_WALLET.mobileRoute);
}

/** Shows the free edition's discount credits, which can only be used in the cash edition. Once shown, it stays. */
export function ClaimChip({ mayShow }: { mayShow: boolean }) {
  const freeWalletText = useFreeWalletText();
  const balance = useShallowSelector((state) => state.profileStore.discountCreditBalance ?? 0);
  const [isShown, setIsShown] = useState(false);
  if (mayShow && balance > 0 && !isShown) setIsShown(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these values trigger a request, but aren't part of it
  useEffect(() => {
    store.dispatch(actionCreator.profileActions.fetchCurrentBalanceAction());
  }, [balance, mayShow]);
  if (!isShown) return null;
  return (
    <TouchableView onPress={claim} style={styles.touch}>
      <LinearGradient colors={DEFAULT_LOBBY_THEME.buttons.grad_green} style={styles.chip}>
        <Image source={lobbyImages.crown} width={CROWN} height={CROWN} />
        <View>
          <View style={styles.balance}>
            <Text fontSize={12} weight="semibold" style={labelShadow}>
              {getFormattedAmount(balance)}
            </Text>
            <CreditCoin size={normalize(12)} />
          </View>
          <Text fontSize={10} style={labelShadow}>
            {freeWalletText('lobbyButton')}
          </Text>
        </View>
      </LinearGradient>
    </TouchableView>
  );
}

const CROWN = normalize(20);
const styles = StyleSheet.create({
  touch: { justifyContent: 'center', minHeight: normalize(48) },
  chip: {
    alignItems: 'center',
    borderRadius: normalize(20),
    flexDirection: 'row',
    gap: normalize(6),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(4),
  },
  balance: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
});
