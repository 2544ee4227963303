import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { animations } from '@/platform/assets/animations';
import { navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { validFields } from '@/platform/core/utils/validFields';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { Shimmer } from '@/platform/ui/Shimmer';
import { useKeyboardShown } from '@/platform/ui/useKeyboardShown';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { CallForm } from './CallForm';
import type { SupportDetails } from './calls';
import { DIRECT_CALL_SETTINGS, DirectCall } from './DirectCall';
import { HeaderSection } from './HeaderSection';
import { type SupportStatus, statusContent } from './statuses';
import { TextInfo, Ticket } from './Ticket';
import { useCallSupport } from './useCallSupport';

/** Phone support for frequent players, who request a call or, if the server allows it, call support directly. */
export function CallSupport({ navigation }: ScreenProps<'VIPCallSupport'>) {
  const directCallSettings = validFields(
    DIRECT_CALL_SETTINGS,
    useSelector((state: PlatformState) => state.splashStore.vipCallSupport),
  );
  const isKeyboardShown = useKeyboardShown();
  const leave = () => (navigation.canGoBack() ? navigation.goBack() : navigate('Lobby'));
  const whenFocused = useWhenFocused();
  // Players who are not eligible are sent back.
  const { support, postRequest } = useCallSupport(() => whenFocused(leave));
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, isKeyboardShown && styles.withoutHeader]}
      >
        {!isKeyboardShown && <HeaderSection goBack={leave} />}
        <View aria-busy={!support} style={styles.card}>
          {!support && (
            <Shimmer
              width="100%"
              height={normalize(320)}
              color={THEME.onWhite.line}
              containerStyle={styles.fullWidth}
              style={styles.placeholder}
            />
          )}
          {support && directCallSettings?.isDirectCallEnabled && (
            <>
              <SupportPicture />
              <DirectCall settings={directCallSettings} />
            </>
          )}
          {support && !directCallSettings?.isDirectCallEnabled && (
            <StatusInfo status={support.status} details={support.details} postRequest={postRequest} />
          )}
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

interface StatusInfoProps {
  status: SupportStatus;
  details: SupportDetails;
  postRequest: (callingNumber: string, description: string) => Promise<void>;
}

function StatusInfo({ status, details, postRequest }: StatusInfoProps) {
  const content = statusContent(status);
  if (!content) return null;
  const { badge, hasAnimation, title, subtitle, lowerPart } = content;
  return (
    <>
      {hasAnimation ? (
        <AutoPlayLottie autoPlay loop={false} source={animations.success} style={styles.animation} />
      ) : (
        <SupportPicture badge={badge} />
      )}
      <TXText
        role="heading"
        type={fontType.BC_16}
        weight={FONTS.semiBold}
        color={THEME.onWhite.text}
        style={styles.text}
      >
        {title}
      </TXText>
      {subtitle && (
        <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.text}>
          {subtitle}
        </TXText>
      )}
      {lowerPart === 'form' && <CallForm status={status} message={details.msg} postRequest={postRequest} />}
      {lowerPart === 'ticket' && <Ticket status={status} details={details} />}
      {lowerPart === 'hours' && <TextInfo message={details.msg} />}
    </>
  );
}

const BADGES = {
  done: { name: 'check-circle-fill', color: THEME.onWhite.success, size: normalize(36) },
  wrong: { name: 'x-circle-fill', color: THEME.onWhite.danger, size: normalize(28) },
} as const;

const SupportPicture = ({ badge }: { badge?: keyof typeof BADGES }) => (
  <View>
    <Image source={{ uri: CdnImages.vipSupport }} style={styles.picture} />
    {badge && (
      <View style={styles.badge}>
        <Icon {...BADGES[badge]} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  content: { paddingBottom: normalize(24) },
  withoutHeader: { paddingTop: normalize(40) },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    marginHorizontal: normalize(16),
    padding: normalize(16),
  },
  fullWidth: { alignSelf: 'stretch' },
  placeholder: { borderRadius: normalize(16) },
  picture: { height: normalize(108), width: normalize(144) },
  badge: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(18),
    bottom: 0,
    position: 'absolute',
    right: 0,
  },
  animation: { height: normalize(108), width: normalize(108) },
  text: { textAlign: 'center' },
});
