import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PullToRefresh } from '@/device/PullToRefresh';
import { useWalletSwitch } from '@/platform/core/registry/WalletSwitchConfig';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useProfileStore } from '@/platform/core/store/platformState';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { isFreeApp } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { PageHeader } from '@/platform/ui/headers/PageHeader';
import { Shimmer } from '@/platform/ui/Shimmer';
import { ClassicWallet } from './components/ClassicWallet';
import { MyWalletGst } from './components/MyWalletGst';
import { TDSInfoBox } from './components/TDSInfoBox';
import { WalletModal } from './components/WalletModal';
import { fetchModalContent, MODAL_INFO_TYPE, type ModalInfoType } from './modalContent';
import { SCREEN_STATUS, useWallet } from './useWallet';

/** The wallet screen: the player's balances and what each is for, with buttons to add and withdraw cash. */
export function MyWalletComponent({ route, navigation }: Partial<ScreenProps<'MyWallet'>>) {
  const { status, reload, refresh, hasTax } = useWallet();
  const [explainedBalance, setExplainedBalance] = useState<ModalInfoType>(MODAL_INFO_TYPE.NONE);
  const isLoading = status === SCREEN_STATUS.LOADING;
  const hasFailed = status === SCREEN_STATUS.ERROR;
  return (
    <View style={styles.page}>
      {route?.params?.headerShown !== false && (
        <PageHeader pageNameCt={languagesJson.getValue('headerTitle', 'myWallet')} goBack={navigation?.goBack} />
      )}
      {hasFailed ? (
        <ApiFailed onRetry={() => void reload()} />
      ) : (
        <ScrollView
          contentContainerStyle={styles.content}
          refreshControl={<PullToRefresh refreshing={refresh.isRunning} onRefresh={refresh.start} />}
        >
          {isLoading ? <ShimmerView /> : <WalletContent hasTax={hasTax} explain={setExplainedBalance} />}
        </ScrollView>
      )}
      {explainedBalance !== MODAL_INFO_TYPE.NONE && !hasFailed && (
        <WalletModal
          modalContent={fetchModalContent(explainedBalance)}
          onDismiss={() => setExplainedBalance(MODAL_INFO_TYPE.NONE)}
        />
      )}
    </View>
  );
}

interface ContentProps {
  hasTax: boolean;
  explain: (balance: ModalInfoType) => void;
}

/** Mounted again after each reload, so that it uses the latest remote configuration. */
function WalletContent({ hasTax, explain }: ContentProps) {
  const profile = useProfileStore();
  const isGstWallet = useWalletSwitch() && !isFreeApp();
  const mayShowTax = getConfig('wallet_tds_config')?.tdsInfoBox?.shouldShow;
  return (
    <>
      {isGstWallet ? (
        <MyWalletGst balances={profile} kyc={profile} />
      ) : (
        <ClassicWallet balances={profile} kyc={profile} explain={explain} />
      )}
      {hasTax && mayShowTax && <TDSInfoBox />}
    </>
  );
}

/** Shown while the balances load, and about as high as them. */
const ShimmerView = () => (
  <View aria-busy style={styles.waiting}>
    <Shimmer width="100%" height={normalize(72)} style={styles.block} />
    <Shimmer width="100%" height={normalize(220)} style={styles.block} />
    <Shimmer width="100%" height={normalize(120)} style={styles.block} />
  </View>
);

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  content: { flexGrow: 1, gap: normalize(16), padding: normalize(16) },
  waiting: { gap: normalize(16) },
  block: { borderRadius: normalize(16) },
});
