import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PullToRefresh } from '@/device/PullToRefresh';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Shimmer } from '@/platform/ui/Shimmer';
import { MISSION_STATUS, type Mission, type MissionStatus } from '../mission';
import { MissionCard } from './MissionCard';
import { RakebackMissionCard } from './RakebackMissionCard';

interface Props {
  header: ReactNode;
  refresh: { isRunning: boolean; start: () => void };
  /** Undefined while loading. */
  list?: Mission[] | 'failed';
  missionStatus: MissionStatus;
  isRakeback: boolean;
  onRetry: () => void;
  onOpen: (mission: Mission) => void;
}

const text = textsOf('gameMissions');

const EMPTY_TEXTS = {
  [MISSION_STATUS.ACTIVE]: { missions: 'emptyList', rakeback: 'rakebackEmptyList' },
  [MISSION_STATUS.COMPLETED]: { missions: 'emptyCompletedList', rakeback: 'rakebackEmptyCompletedList' },
  [MISSION_STATUS.EXPIRED]: { missions: 'emptyExpiredList', rakeback: 'rakebackEmptyExpiredList' },
} as const;

const PLACEHOLDER_KEYS = ['1', '2', '3'];

/** The missions with one status, below the page's header. The list is what scrolls the page. */
export function MissionsList({ header, refresh, list, missionStatus, isRakeback, onRetry, onOpen }: Props) {
  const { bottom } = useSafeAreaInsets();
  const missions = Array.isArray(list) ? list : [];
  const Card = isRakeback ? RakebackMissionCard : MissionCard;
  return (
    <FlatList
      data={missions}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Card mission={item} missionStatus={missionStatus} page="Missions" onMissionDetailsPress={() => onOpen(item)} />
      )}
      ListHeaderComponent={
        <View style={styles.header}>
          {header}
          {isRakeback && missions.length > 0 && (
            <TXText type={fontType.BC_12} color={THEME.supportingText}>
              {languagesJson.getValue('missions', 'pokerForRewards')}
            </TXText>
          )}
        </View>
      }
      ListEmptyComponent={
        <NoMissions list={list} missionStatus={missionStatus} isRakeback={isRakeback} onRetry={onRetry} />
      }
      refreshControl={<PullToRefresh refreshing={refresh.isRunning} onRefresh={refresh.start} />}
      contentContainerStyle={[styles.content, { paddingBottom: normalize(16) + bottom }]}
    />
  );
}

/** What takes the place of the missions while they load, after a failure, or if there are none. */
function NoMissions({
  list,
  missionStatus,
  isRakeback,
  onRetry,
}: Pick<Props, 'list' | 'missionStatus' | 'isRakeback' | 'onRetry'>) {
  if (!list) {
    return PLACEHOLDER_KEYS.map((key) => (
      <Shimmer key={key} width="100%" height={normalize(180)} style={styles.placeholder} />
    ));
  }
  if (list === 'failed') return <ApiFailed onRetry={onRetry} />;
  return (
    <View style={styles.empty}>
      <Image aria-hidden source={{ uri: CdnImages.emptyStar }} style={styles.star} />
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.emptyText}>
        {text(EMPTY_TEXTS[missionStatus][isRakeback ? 'rakeback' : 'missions'])}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: normalize(12), padding: normalize(16) },
  header: { gap: normalize(12) },
  placeholder: { borderRadius: normalize(16) },
  empty: { alignItems: 'center', flex: 1, gap: normalize(16), justifyContent: 'center', padding: normalize(16) },
  star: { height: normalize(120), width: normalize(160) },
  emptyText: { textAlign: 'center' },
});
