import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GetInfo } from './GetInfo';
import { HighlightPoints } from './HighlightPoints';

interface Props {
  /** A picture or an animation. */
  picture: ReactNode;
  heading?: string;
  highlights?: readonly string[];
  title?: string;
  text?: string;
  /** Shown as a numbered list. */
  features?: readonly string[];
  /** Shown over the top corners, such as a close button. */
  corners?: ReactNode;
  /** The button and what belongs to it. Always visible. */
  children: ReactNode;
}

/** The layout of the full-screen pages that ask the player to install a new version. */
export function UpdatePage({ picture, heading, highlights, title, text, features, corners, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  // The dialog for a version that the servers reject says the same, and this page would show through its backdrop.
  const isCovered = useSelector(({ dialog }: PlatformState) => dialog.type.startsWith('SERVER_UPDATE_'));
  return (
    <View style={[styles.page, { paddingBottom: bottom, paddingTop: top }]}>
      <View style={styles.body}>
        {!isCovered && (
          <>
            <ScrollView contentContainerStyle={styles.content}>
              {picture}
              {heading && (
                <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
                  {heading}
                </TXText>
              )}
              {highlights && highlights.length > 0 && (
                <HighlightPoints highLights={highlights} containerStyle={styles.card} />
              )}
              <GetInfo
                title={title}
                description={text}
                descriptionColor={THEME.supportingText}
                titleStyle={styles.title}
              />
              {features && features.length > 0 && (
                <View role="list" style={styles.card}>
                  {features.map((feature, index) => (
                    <View key={feature} role="listitem" style={styles.row}>
                      <View style={styles.number}>
                        <TXText type={fontType.BC_13} weight={FONTS.bold} color={THEME.notice}>
                          {index + 1}
                        </TXText>
                      </View>
                      <TXText type={fontType.BC_14} style={styles.feature}>
                        {feature}
                      </TXText>
                    </View>
                  ))}
                </View>
              )}
            </ScrollView>
            <View style={styles.footer}>{children}</View>
          </>
        )}
        {corners}
      </View>
    </View>
  );
}

const NUMBER_SIZE = normalize(24);
const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  body: { flex: 1 },
  content: {
    alignItems: 'center',
    flexGrow: 1,
    gap: normalize(12),
    justifyContent: 'center',
    paddingHorizontal: normalize(20),
    paddingTop: normalize(20),
  },
  title: { fontSize: normalize(20), textAlign: 'center' },
  card: {
    alignSelf: 'stretch',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    gap: normalize(10),
    padding: normalize(16),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  number: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: NUMBER_SIZE / 2,
    height: NUMBER_SIZE,
    justifyContent: 'center',
    width: NUMBER_SIZE,
  },
  feature: { flex: 1 },
  footer: { alignItems: 'center', gap: normalize(8), padding: normalize(20), paddingBottom: normalize(12) },
});
