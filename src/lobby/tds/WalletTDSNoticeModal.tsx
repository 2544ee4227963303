/*
 * Draws the tax notice that its caller has already chosen. The stage only selects the amount for
 * the title, while the wording comes in through the props. A press opens the tax details, closes
 * the bar through the caller and reports the press for analytics.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, navigate, normalize, PlatformRoutes, stringFormatting } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { taxNoticePressed } from './events';
import type { Liability, TaxStage } from './taxStage';

export interface WalletTDSNoticeModalProps {
  stage: TaxStage;
  details: Liability;
  /** The title may contain "%s" for an amount. */
  texts?: { title?: string; desc?: string };
  onClose: () => void;
}

/** A bar at the bottom of the lobby with a notice about the tax on winnings. A tap opens the tax details. */
export function WalletTDSNoticeModal({ stage, details, texts = {}, onClose }: WalletTDSNoticeModalProps) {
  const { refund, deductions } = details;
  // The amount that replaces "%s" in the title. With "post" and a nextYearStartBalance of 12000,
  // that is 12000; "pre" has none, so its title is shown unformatted.
  const titleAmount = { pre: undefined, post: deductions?.nextYearStartBalance, refund: refund?.refund }[stage];
  // The default keeps an undefined title from reaching stringFormatting. A missing description
  // leaves out its whole text element.
  const { title = '', desc } = texts;
  // The bar holds no open or closed state itself: it goes away because TaxNotice clears its notice
  // in onClose. The details come from this render's props, so they can still be reported after
  // that.
  const open = () => {
    navigate(PlatformRoutes.TDS_BREAKDOWN.mobileRoute, { source: 'lobby' });
    onClose();
    taxNoticePressed(details);
  };
  return (
    <TouchableView activeOpacity={0.6} style={styles.strip} onPress={open}>
      <View style={styles.badge}>
        <Icon name="bell-fill" />
      </View>
      <View style={styles.texts}>
        <Text fontSize={14} weight="bold">
          {titleAmount === undefined ? title : stringFormatting(title, [titleAmount])}
        </Text>
        {Boolean(desc) && (
          <Text fontSize={12} lineHeight={normalize(16)}>
            {desc}
          </Text>
        )}
      </View>
      <Image source={lobbyImages.rightArrowProfile} width={ARROW} height={ARROW} tintColor={COLORS.White} />
    </TouchableView>
  );
}

/**
 * The component above can read these constants, as it first renders after the whole module has
 * been evaluated.
 */
const ARROW = normalize(24);
const BADGE = normalize(46);
const styles = StyleSheet.create({
  strip: {
    alignItems: 'center',
    backgroundColor: COLORS.Blue1,
    borderTopLeftRadius: normalize(12),
    borderTopRightRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(12),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(20),
  },
  badge: {
    alignItems: 'center',
    backgroundColor: COLORS.White2,
    borderRadius: BADGE / 2,
    height: BADGE,
    justifyContent: 'center',
    width: BADGE,
  },
  texts: { flex: 1, gap: normalize(8) },
});
