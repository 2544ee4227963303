/*
 * Lays out configured texts in a scrollable sheet: a heading, a game picture beside a list of
 * rules, and the terms at the end. The component adds no wording of its own and computes nothing.
 * Missing parts of the configuration leave gaps in the layout, and closing is passed to the
 * parent.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ReferralConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { darkSheetStyle } from '@/platform/ui/popups/darkSheetStyle';

interface Props {
  /**
   * The configuration may be incomplete, so each field read from it can be undefined and has to be
   * treated as optional.
   */
  rewardsDetail: Incomplete<ReferralConfig>['rewardsDetail'];
  onClose: () => void;
  /** Whether the sheet has a button to close it. */
  dismissable?: boolean;
}

/** Explains which of a friend's games count towards referral rewards. The texts come from the remote configuration. */
export function GamePlayCalculationModal({ rewardsDetail = {}, onClose, dismissable }: Props) {
  // Without any configuration the parameter's default gives an empty object, and rules then
  // becomes an empty list, so the map below still works. The sheet opens with its picture but
  // without texts.
  const { header, iconText, rules = [], tnc } = rewardsDetail;
  // Each rule is keyed by its point, so the points should differ from one another. A rule's
  // heading is optional, and the conditional yields null for an empty one, which keeps a bare
  // string from ending up directly inside a View. The onDismiss callback is passed on whatever the
  // value of dismissable.
  return (
    <BottomSheet closable={dismissable} onDismiss={onClose} style={darkSheetStyle}>
      <ScrollView contentContainerStyle={styles.sheet}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
          {header}
        </TXText>
        <View style={styles.row}>
          <View style={styles.game}>
            <Image source={{ uri: CdnImages.referralCasual }} aria-hidden style={styles.picture} />
            <TXText type={fontType.BC_11}>{iconText}</TXText>
          </View>
          <View style={styles.rules}>
            {rules.map(({ header: heading, point }) => (
              <View key={point}>
                {heading ? <TXText type={fontType.BC_11}>{heading}</TXText> : null}
                <TXText type={fontType.BC_11} color={THEME.supportingText}>
                  {point}
                </TXText>
              </View>
            ))}
          </View>
        </View>
        <TXText type={fontType.BC_11} color={THEME.supportingText}>
          {tnc}
        </TXText>
      </ScrollView>
    </BottomSheet>
  );
}

/**
 * The rules take the width that the picture leaves, so long points wrap beside it instead of
 * pushing it aside.
 */
const styles = StyleSheet.create({
  sheet: { gap: normalize(16), padding: normalize(20) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(16) },
  game: { alignItems: 'center', gap: normalize(4) },
  picture: { borderRadius: normalize(10), height: normalize(42.5), width: normalize(42.5) },
  rules: { flex: 1, gap: normalize(20) },
});
