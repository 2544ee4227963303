import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { openLink } from '@/device/links';
import { WebPage } from '@/device/WebPage';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { buttonType } from '@/platform/ui/buttonType';
import { FrameHeader } from '@/platform/ui/FrameHeader';
import { Loader } from '@/platform/ui/Loader';
import { Picture } from '@/platform/ui/Picture';
import { TXButton } from '@/platform/ui/TXButton';
import { type GuideParams, guidePage, isOwnPage } from './guidePage';

interface Props {
  route: { params?: GuideParams };
  navigation: { goBack: () => void };
}

/** A page of the product's web site, inside the app. */
export function Guide({ route, navigation }: Props) {
  const { title, url } = guidePage(route.params ?? {});
  const isOwn = isOwnPage(url);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (isOwn) return;
    void openLink(url);
    navigation.goBack();
  }, [isOwn, url, navigation]);
  return (
    <View style={styles.screen}>
      <FrameHeader title={title} onBackPressed={navigation.goBack} />
      <KeyboardAvoidingView behavior="height" style={styles.page}>
        {isOwn && state !== 'failed' && (
          <WebPage
            url={url}
            title={title}
            isWelcome={isOwnPage}
            onLoad={() => setState('shown')}
            onFail={() => setState('failed')}
          />
        )}
        {state === 'failed' && <Failure onRetry={() => setState('loading')} />}
        <Loader isLoading={state === 'loading'} />
      </KeyboardAvoidingView>
    </View>
  );
}

const Failure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failure}>
    <Picture name="scene-no-internet" size={normalize(240)} height={normalize(180)} />
    <TXText role="alert" type={fontType.BC_16} color={COLORS.black1} style={styles.message}>
      {languagesJson.getValue('errorMessage', 'internetIssue')}
    </TXText>
    <TXButton
      isEnabled
      buttonType={buttonType.GREEN}
      text={languagesJson.getValue('common', 'retry')}
      onPress={onRetry}
      containerStyle={styles.retry}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: COLORS.white, flex: 1 },
  page: { flex: 1 },
  failure: { alignItems: 'center', flex: 1, gap: normalize(16), justifyContent: 'center', padding: normalize(24) },
  message: { textAlign: 'center' },
  retry: { borderRadius: normalize(24), minHeight: 48, minWidth: normalize(140) },
});
