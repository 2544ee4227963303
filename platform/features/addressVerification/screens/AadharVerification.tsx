import { StyleSheet, View } from 'react-native';
import { WebPage } from '@/device/WebPage';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { isSafePage } from '../calls';
import { useConsent } from '../useConsent';

const text = textsOf('aadharVerification');

/** Shows the DigiLocker pages on which the player consents to sharing their Aadhaar card. */
export function AadharVerification(props: ScreenProps<'AadharVerification'>) {
  const { link, isOpening, onVisit, fail } = useConsent(props);
  return (
    <Screen title={text('title')} onBack={props.navigation.goBack} hasOwnScroll>
      {/* `collapsable={false}` makes phones keep the native view, and so the page in it, while the style changes. */}
      {link && (
        <View collapsable={false} style={[styles.page, isOpening && styles.hidden]}>
          <WebPage
            url={link}
            title={text('title')}
            mayOpenHere={isSafePage}
            onVisit={onVisit}
            // After the sign-in page has appeared, the player sees the errors of the pages themselves.
            onFail={isOpening ? fail : undefined}
            onProcessKilled={fail}
          />
        </View>
      )}
      {isOpening && <VerificationLoader isUnderHeader />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The redirects before the sign-in page must be neither seen nor touched.
  hidden: { opacity: 0, pointerEvents: 'none' },
});
