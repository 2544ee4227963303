import { StyleSheet, View } from 'react-native';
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

export function MissionsList({ list, missionStatus, isRakeback, onRetry, onOpen }: Props) {
  if (!list) {
    return PLACEHOLDER_KEYS.map((key) => (
      <Shimmer key={key} width="100%" height={normalize(180)} style={styles.placeholder} />
    ));
  }
  if (list === 'failed') return <ApiFailed onRetry={onRetry} />;
  if (list.length === 0) {
    return (
      <View style={styles.empty}>
        <Image aria-hidden source={{ uri: CdnImages.emptyStar }} style={styles.star} />
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.emptyText}>
          {text(EMPTY_TEXTS[missionStatus][isRakeback ? 'rakeback' : 'missions'])}
        </TXText>
      </View>
    );
  }
  const Card = isRakeback ? RakebackMissionCard : MissionCard;
  return (
    <>
      {isRakeback && (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {languagesJson.getValue('missions', 'pokerForRewards')}
        </TXText>
      )}
      {list.map((mission) => (
        <Card
          key={mission.id}
          mission={mission}
          missionStatus={missionStatus}
          page="Missions"
          onMissionDetailsPress={() => onOpen(mission)}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  placeholder: { borderRadius: normalize(16) },
  empty: { alignItems: 'center', flex: 1, gap: normalize(16), justifyContent: 'center', padding: normalize(16) },
  star: { height: normalize(120), width: normalize(160) },
  emptyText: { textAlign: 'center' },
});
