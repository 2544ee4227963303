import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { MissionCrossSellCards } from '@/platform/features/missions/components/MissionCrossSellCards';
import { MISSION_ROW_HEIGHT } from '@/platform/features/missions/components/SingleRowMisssionsEntry';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { AmountStepProps } from '../stepProps';
import { OfferComponent } from './OfferComponent';

type Props = Pick<AmountStepProps, 'flow' | 'isLoading' | 'mainOffer' | 'offerId'> & { onFailure: () => void };

/** The offer in force, with the missions beside it. Its space is reserved, so that nothing shifts when they load. */
export function OfferStrip({ flow, isLoading, mainOffer, offerId, onFailure }: Props) {
  const { width } = useWindowDimensions();
  const moreText = flow === 'classic' ? languagesJson.getValue('addCash', 'more') : undefined;
  const banner = (bannerWidth = width - normalize(40)) => {
    const place = { height: MISSION_ROW_HEIGHT, width: bannerWidth };
    if (isLoading) return <Shimmer {...place} style={styles.rounded} />;
    if (!mainOffer || !offerId) return null;
    return (
      <View style={place}>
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
      <MissionCrossSellCards isSmall page="AddCash" header={banner} noMissionHeaderWidth={width - 2 * SIDE} />
    </View>
  );
}

const SIDE = normalize(16);

const styles = StyleSheet.create({
  // Extends to the edges of the window.
  strip: { marginHorizontal: -SIDE, minHeight: MISSION_ROW_HEIGHT },
  rounded: { borderRadius: normalize(12) },
});
