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
import { DIRECT_CALL, DirectCall } from './DirectCall';
import { HeaderSection } from './HeaderSection';
import { type SupportStatus, statusContent } from './statuses';
import { TextInfo, Ticket } from './Ticket';
import { useCallSupport } from './useCallSupport';

/** Phone support for regular players: they request a call back or, if the server allows it, call support directly. */
export function CallSupport({ navigation }: ScreenProps<'VIPCallSupport'>) {
  const settings = validFields(
    DIRECT_CALL,
    useSelector((state: PlatformState) => state.splashStore.vipCallSupport),
  );
  const isKeyboardShown = useKeyboardShown();
  const leave = () => (navigation.canGoBack() ? navigation.goBack() : navigate('Lobby'));
  const whenFocused = useWhenFocused();
  const { standing, postRequest } = useCallSupport(() => whenFocused(leave));
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, isKeyboardShown && styles.withoutHeader]}
      >
        {!isKeyboardShown && <HeaderSection goBack={leave} />}
        <View aria-busy={!standing} style={styles.card}>
          {!standing && (
            <Shimmer
              width="100%"
              height={normalize(320)}
              color={THEME.onWhite.line}
              containerStyle={styles.wide}
              style={styles.waiting}
            />
          )}
          {standing && settings?.isDirectCallEnabled && (
            <>
              <SupportPicture />
              <DirectCall settings={settings} />
            </>
          )}
          {standing && !settings?.isDirectCallEnabled && (
            <StatusInfo status={standing.status} details={standing.details} postRequest={postRequest} />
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
  const { mark, isCelebrated, title, subtitle, part } = content;
  return (
    <>
      {isCelebrated ? (
        <AutoPlayLottie autoPlay loop={false} source={animations.success} style={styles.animation} />
      ) : (
        <SupportPicture mark={mark} />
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
      {part === 'form' && <CallForm status={status} message={details.msg} postRequest={postRequest} />}
      {part === 'ticket' && <Ticket status={status} details={details} />}
      {part === 'hours' && <TextInfo message={details.msg} />}
    </>
  );
}

const MARKS = {
  done: { name: 'check-circle-fill', color: THEME.onWhite.success },
  wrong: { name: 'x-circle-fill', color: THEME.onWhite.danger },
} as const;

const SupportPicture = ({ mark }: { mark?: keyof typeof MARKS }) => (
  <View>
    <Image source={{ uri: CdnImages.vipSupport }} style={styles.picture} />
    {mark && (
      <View style={styles.mark}>
        <Icon {...MARKS[mark]} size={normalize(mark === 'done' ? 36 : 28)} />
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
  wide: { alignSelf: 'stretch' },
  waiting: { borderRadius: normalize(16) },
  picture: { height: normalize(108), width: normalize(144) },
  mark: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(18), bottom: 0, position: 'absolute', right: 0 },
  animation: { height: normalize(108), width: normalize(108) },
  text: { textAlign: 'center' },
});
