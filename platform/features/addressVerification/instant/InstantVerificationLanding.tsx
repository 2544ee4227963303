import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { identityAnimations } from '@/platform/assets/identityAnimations';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { currentRoute, navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import { useAuthStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { offerAnswered, offerShown } from './events';
import { isEligibleForBonus } from './isEligibleForBonus';

const text = textsOf('instantAddressVerification');

/** Offers the instant address check when an action, which `source` names, requires a verified address. */
export function InstantVerificationLanding({ data: { source }, onClose }: DialogProps<{ source: string }>) {
  const { userId, instantAddress } = useAuthStore();
  const { bonusToUserPercentage, bonusAmount = 0 } = instantAddress;
  const isRewardUser = isEligibleForBonus(userId, bonusToUserPercentage);
  const trackOffer = useEffectEvent(() =>
    offerShown({ incentiveFlow: isRewardUser, route: currentRoute(), source, incentiveAmount: bonusAmount }),
  );
  useEffect(() => trackOffer(), []);
  const close = (cta: 'cross' | 'continue') => {
    offerAnswered(cta);
    onClose();
  };
  const openMethods = () => {
    close('continue');
    navigate(addressRoutes.INSTANT_VERIFICTION_METHODS.mobileRoute, { isRewardUser, bonusAmount, userId });
  };
  const bonus = stringFormatting(text('earnBonus'), [bonusAmount]);
  return (
    <Sheet
      picture={<Image source={{ uri: CdnImages.home_location }} aria-hidden style={styles.picture} />}
      title={text('landingPageHeader')}
      main={{ title: text('continueText'), onPress: openMethods }}
      onClose={() => close('cross')}
    >
      <TXText type={fontType.BC_12} style={styles.centred}>
        <TXText color={THEME.supportingText}>{text('landingPageSubHeader1')}</TXText>
        {`  •  ${text('landingPageSubHeader2')}`}
      </TXText>
      <View style={styles.box}>
        <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.centred}>
          {text('letYouText')}
        </TXText>
        <View style={styles.tiles}>
          <Tile picture={CdnImages.add_cash} caption={text('addCash')} />
          <Tile picture={CdnImages.play_cash_game} caption={text('playGame')} />
          {isRewardUser ? (
            <Tile picture={CdnImages.earn_bonus} caption={bonus} isSparkling />
          ) : (
            <Tile picture={CdnImages.tournament} caption={text('paidTournament')} />
          )}
        </View>
      </View>
    </Sheet>
  );
}

const Tile = ({ picture, caption, isSparkling }: { picture: string; caption: string; isSparkling?: boolean }) => (
  <View style={styles.tile}>
    <View>
      <Image source={{ uri: picture }} aria-hidden style={styles.icon} />
      {isSparkling && (
        <AutoPlayLottie autoPlay loop isDecorative source={identityAnimations.Stars} style={styles.stars} />
      )}
    </View>
    <TXText type={fontType.BC_12} weight={FONTS.medium} style={styles.centred}>
      {caption}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  picture: { height: normalize(120), width: normalize(160) },
  centred: { textAlign: 'center' },
  box: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(12),
  },
  tiles: { flexDirection: 'row', gap: normalize(8) },
  tile: { alignItems: 'center', flex: 1, gap: normalize(6) },
  icon: { height: normalize(44), width: normalize(44) },
  stars: { ...StyleSheet.absoluteFill },
});
