import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { MissionCrossSellCards } from '@/platform/features/missions/components/MissionCrossSellCards';
import { MISSION_ROW_HEIGHT } from '@/platform/features/missions/components/SingleRowMisssionsEntry';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { AmountStepProps } from '../stepProps';
import { OfferComponent } from './OfferComponent';

type Props = Pick<AmountStepProps, 'flow' | 'isLoading' | 'mainOffer' | 'offerId'> & { onFailure: () => void };

/** The current offer, with missions beside it. Its space is reserved, so that nothing shifts when they load. */
export function OfferStrip({ flow, isLoading, mainOffer, offerId, onFailure }: Props) {
  const { width } = useWindowDimensions();
  const moreText = flow === 'classic' ? languagesJson.getValue('addCash', 'more') : undefined;
  // `MissionCrossSellCards` passes a width only if there are no missions. By default, the banner is narrower than the
  // screen, so that the edge of the first mission is visible.
  const renderBanner = (bannerWidth = width - normalize(40)) => {
    const size = { height: MISSION_ROW_HEIGHT, width: bannerWidth };
    if (isLoading) return <Shimmer {...size} style={styles.rounded} />;
    if (!mainOffer || !offerId) return null;
    return (
      <View style={size}>
        <OfferComponent
          key={offerId}
          offerText={mainOffer}
          offerId={offerId}
          onFailure={onFailure}
          moreText={moreText}
        />
      </View>
    );
  };
  return (
    <View style={styles.strip}>
      <MissionCrossSellCards
        isSmall
        page="AddCash"
        header={renderBanner}
        noMissionHeaderWidth={width - 2 * SCREEN_PADDING}
      />
    </View>
  );
}

const SCREEN_PADDING = normalize(16);

const styles = StyleSheet.create({
  // Cancels the padding of the screen, so that the cards scroll up to its edges.
  strip: { marginHorizontal: -SCREEN_PADDING, minHeight: MISSION_ROW_HEIGHT },
  rounded: { borderRadius: normalize(12) },
});
