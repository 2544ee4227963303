import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { isClaimable, type Mission } from '../mission';

/** Shows the mission's picture, or a tick on a white disc once the reward can be claimed. */
export function MissionIcon({ mission, size }: { mission: Mission; size: number }) {
  const isTick = isClaimable(mission);
  const uri = isTick ? CdnImages.successTick : mission.imgScr;
  if (!uri) return null;
  return (
    <View style={isTick && [styles.disc, { borderRadius: size / 2 }]}>
      <Image aria-hidden source={{ uri }} style={{ height: size, width: size }} />
    </View>
  );
}

const styles = StyleSheet.create({ disc: { backgroundColor: COLORS.white } });
