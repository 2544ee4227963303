import { StyleSheet, View } from 'react-native';
import { WebPage } from '@/device/WebPage';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { isSafePage } from '../calls';
import { useConsent } from '../useConsent';

const text = textsOf('aadharVerification');

/** The player consents, on a page of the document locker, to the Aadhaar card being read. */
export function AadharVerification(props: ScreenProps<'AadharVerification'>) {
  const { link, isOpening, visit, fail } = useConsent(props);
  return (
    <Screen title={text('title')} onBack={props.navigation.goBack} isFixed>
      {link && (
        <View collapsable={false} style={[styles.page, isOpening && styles.hidden]}>
          <WebPage
            url={link}
            title={text('title')}
            isWelcome={isSafePage}
            onVisit={visit}
            onFail={isOpening ? fail : undefined}
            onDeath={fail}
          />
        </View>
      )}
      {isOpening && <VerificationLoader isUnderHeader />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The pages before the sign-in are nothing to be seen or touched.
  hidden: { opacity: 0, pointerEvents: 'none' },
});
