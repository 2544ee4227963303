import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { MissionRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Screen } from '@/platform/ui/Screen';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { MissionsList } from '../components/MissionsList';
import { StatusTabs } from '../components/StatusTabs';
import { VerifyDuplicateUser } from '../components/VerifyDuplicateUser';
import { missionCardPressed } from '../events';
import { MissionExTypes } from '../mission';
import { useMissionLists } from '../useMissionLists';

const text = textsOf('missions');

/** The missions screen: a tab for each status, and what the player has earned by missions so far. */
export function MissionDashboard({ route, navigation }: ScreenProps<'Missions'>) {
  const { page: parentScreen = '', isRakeback = false, isFromPokerHeader } = route.params ?? {};
  const isPoker = Boolean(isRakeback);
  const missions = useMissionLists(isPoker ? MissionExTypes.RAKEBACK : MissionExTypes.DEFAULT, parentScreen);
  const { status, showStatus, list, total, isBlocked, retry, refresh } = missions;
  // Only poker hides the back button. A link can't, because its parameters are strings.
  const canLeave = isFromPokerHeader !== true;
  const leave = () => {
    if (canLeave) navigation.goBack();
  };
  useScreenBackKey(leave);
  const title = text(isPoker ? 'rakeback' : 'missions');
  const onBack = canLeave ? leave : undefined;
  const earned = isPoker ? (
    <Image aria-hidden source={{ uri: CdnImages.rakebackHeader }} style={styles.banner} />
  ) : (
    <TotalEarned total={total} />
  );
  if (isBlocked) {
    return (
      <Screen title={title} onBack={onBack} refresh={refresh}>
        {earned}
        <VerifyDuplicateUser
          message={languagesJson.getValue('duplicateUser', 'missions')}
          bText={languagesJson.getValue('profileNew', 'verifyKyc')}
        />
      </Screen>
    );
  }
  return (
    <Screen hasOwnScroll title={title} onBack={onBack}>
      <MissionsList
        header={
          <>
            {earned}
            <StatusTabs selectedTab={status} onPress={showStatus} />
          </>
        }
        refresh={refresh}
        list={list}
        missionStatus={status}
        isRakeback={isPoker}
        onRetry={retry}
        onOpen={(mission) => {
          missionCardPressed(mission, 'Missions', status);
          navigate(MissionRoutes.MISSION_DETAILS.mobileRoute, { ...mission, missionStatus: status, page: 'Missions' });
        }}
      />
    </Screen>
  );
}

/** Shows a dash while the total is unknown. */
function TotalEarned({ total }: { total?: number }) {
  // Read only once, so that the amount doesn't change its currency while it is shown.
  const [hasGstWallet] = useState(getWalletSwitchEnable);
  const amount = total ? getFormattedAmount(total) : '0';
  const amountText = hasGstWallet ? `${amount} #dc#` : `₹${amount}`;
  return (
    <View style={styles.total}>
      <View style={styles.texts}>
        <TextWithLogo
          text={total === undefined ? '–' : amountText}
          type={fontType.BC_26}
          weight={FONTS.semiBold}
          logoStyle={styles.coin}
        />
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          Total Earned
        </TXText>
      </View>
      <Image aria-hidden source={{ uri: CdnImages.missionDashboardHeader }} style={styles.trophy} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { borderRadius: normalize(14), height: normalize(110), width: '100%' },
  total: {
    alignItems: 'center',
    borderBottomColor: THEME.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    paddingBottom: normalize(12),
  },
  texts: { flex: 1 },
  coin: { height: normalize(22), marginBottom: -normalize(2), width: normalize(22) },
  trophy: { height: normalize(64), width: normalize(64) },
});
