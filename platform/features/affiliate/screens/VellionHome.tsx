import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { INFLUENCER_STATUS } from '@/platform/core/constants';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useProfileStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandSupport } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { VellionHeader } from '@/platform/ui/headers/VellionHeader';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { AffiliateFigures } from '../components/AffiliateFigures';
import { GameSettlementList } from '../components/GameSettlementList';
import { SettlementFilter } from '../components/SettlementFilter';
import { SettlementTitlebar } from '../components/SettlementTitlebar';
import { VellionShareButton } from '../components/VellionShareButton';
import {
  fetchGameSummary,
  fetchLifetimeSummary,
  fetchPersonalInfo,
  fetchReferralDetails,
  LIFETIME_FILTER_ID,
} from '../influencerActions';
import { openDownloadDialog } from '../openDownloadDialog';
import { copyTrackingLink } from '../trackingLink';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('vellionHome');

/** The affiliate's home screen: earnings in total and by game, and the link that brings followers. */
export function VellionHome({ route, navigation }: ScreenProps<'VellionHome'>) {
  const [filter, setFilter] = useState(LIFETIME_FILTER_ID);
  const { details: referralDetails, gameSummary, lifetimeSummary, personalInfo } = useAffiliate();
  const { influencerStatus } = useProfileStore();
  const state = useCallState(fetchGameSummary);
  // This error is hidden if the list of games has failed too, because the list then shows one.
  const hasCardFailed = [useCallState(fetchLifetimeSummary), useCallState(fetchPersonalInfo)].includes('failed');
  const refresh = () => {
    if (!referralDetails?.promoCode) dispatch(fetchReferralDetails());
    dispatch(fetchPersonalInfo());
    dispatch(fetchGameSummary(filter));
    dispatch(fetchLifetimeSummary());
  };
  const loadAtStart = useEffectEvent(refresh);
  useEffect(() => loadAtStart(), []);
  const selectPeriod = (period: number) => {
    setFilter(period);
    dispatch(fetchGameSummary(period));
  };
  // With `headerShown: false`, the surrounding screen has a header. An empty view replaces the default one of `Screen`.
  const header = route.params?.headerShown === false ? <View /> : <VellionHeader onBackPressed={navigation.goBack} />;
  return (
    <Screen title="Vellion" header={header} refresh={{ start: refresh }}>
      <View style={styles.card}>
        <AffiliateFigures
          name={personalInfo.influencer?.affliateEntityName}
          followers={personalInfo.influencer?.totalActiveFollowers}
          earnings={lifetimeSummary.netEarnings}
        />
        <View style={styles.links}>
          <CardLink title={text('personalButton')} onPress={() => navigate('PersonalDetails')} />
          <View style={styles.divider} />
          <CardLink title={text('lifetimeButton')} onPress={() => navigate('LifetimeSettlement')} />
        </View>
        {influencerStatus === INFLUENCER_STATUS.ACCEPTED && <ShareSection />}
      </View>
      {hasCardFailed && state !== 'failed' && <ApiFailed onRetry={refresh} />}
      {influencerStatus === INFLUENCER_STATUS.DISABLED && <DisabledCard />}
      <SettlementTitlebar
        title={text('gameSettlement')}
        toolTip={text('settlementInfo')}
        onDownloadPress={() => openDownloadDialog({ filterBy: 'games' })}
      />
      <SettlementFilter currentFilter={filter} setCurrentFilter={selectPeriod} />
      <GameSettlementList
        touchEnabled
        state={state}
        onRetry={refresh}
        data={gameSummary.gameWiseDetails}
        currentFilter={filter}
      />
    </Screen>
  );
}

const CardLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.link}>
    <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.accent} style={styles.linkText}>
      {title}
    </TXText>
    <Icon name="caret-right" size={normalize(12)} color={THEME.onWhite.accent} />
  </OpacitySurface>
);

const ShareSection = () => (
  <View style={styles.share}>
    <VellionShareButton isSmall customStyle={styles.half} />
    <OpacitySurface onPress={() => void copyTrackingLink()} style={[styles.copy, styles.half]}>
      <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.linkText}>
        {text('copy')}
      </TXText>
      <MoreIcon name="copy" size={normalize(16)} color={THEME.onWhite.text} />
    </OpacitySurface>
  </View>
);

const DisabledCard = () => (
  <View role="alert" style={styles.disabled}>
    <Icon name="warning-fill" size={normalize(24)} color={THEME.notice} />
    <View style={styles.disabledTexts}>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
        {text('disableTitle')}
      </TXText>
      <TXText selectable type={fontType.BC_12} color={THEME.supportingText}>
        {getBrandSupport(text('disableSubtitle'))}
      </TXText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), overflow: 'hidden' },
  links: { flexDirection: 'row' },
  divider: { backgroundColor: THEME.onWhite.line, width: 1 },
  link: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: normalize(4),
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(8),
  },
  linkText: { flexShrink: 1 },
  share: {
    borderTopColor: THEME.onWhite.line,
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  half: { flex: 1 },
  copy: {
    alignItems: 'center',
    borderColor: THEME.onWhite.faintText,
    borderRadius: normalize(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(8),
  },
  disabled: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(16),
  },
  disabledTexts: { flex: 1, gap: normalize(4) },
});
