import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GTPopupModal } from '@/src/ui/dialogs/GTPopupModal';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { TagText } from '../TagText';

interface BattleIntroductionProps {
  onClose: () => void;
  /** Shown instead of `assetSource` and `header`. */
  thumbnail?: ReactNode;
  assetSource?: ImageSource;
  header?: string;
  /** The list of advantages. */
  points?: readonly { title?: string; desc?: string }[];
  /** A short label, such as "New Launch". */
  tagText?: string;
  /** Buttons and checkboxes below the list. */
  children?: ReactNode;
}

/** A sheet that introduces a kind of battle, such as contests, to players for whom it is new. */
export function BattleIntroduction(props: BattleIntroductionProps) {
  const { onClose, thumbnail, assetSource, header, points = [], tagText, children } = props;
  return (
    <GTPopupModal closable onClose={onClose}>
      {thumbnail ?? (
        <View style={styles.heading}>
          <Image source={assetSource} width={normalize(70)} height={normalize(70)} />
          <Text fontSize={14}>Introducing</Text>
          <Text role="heading" fontSize={20} weight="semibold" textAlign="center">
            {header}
          </Text>
        </View>
      )}
      {tagText && <TagText text={tagText} pillStyle={styles.tag} />}
      <View style={styles.content}>
        {points.map(({ title, desc }) => (
          <View key={title} style={styles.point}>
            <Image source={lobbyImages.dcTick} width={normalize(24)} height={normalize(24)} />
            <View style={styles.texts}>
              <Text fontSize={14} weight="medium">
                {title}
              </Text>
              <Text fontSize={12} color={COLORS.White7}>
                {desc}
              </Text>
            </View>
          </View>
        ))}
        <View style={styles.choices}>{children}</View>
      </View>
    </GTPopupModal>
  );
}

const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: normalize(4), paddingTop: normalize(36) },
  content: { gap: normalize(16), padding: normalize(16) },
  point: { flexDirection: 'row', gap: normalize(12) },
  texts: { flex: 1 },
  choices: { alignItems: 'center', gap: normalize(8) },
  // Attached to the sheet's upper edge.
  tag: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
