import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { platformSettings } from '@/platform/core/registry/platformSettings';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Screen } from '@/platform/ui/Screen';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { ExpiryDateInfo } from './ExpiryDateInfo';
import { detailsOpened } from './events';
import { MissionCta } from './MissionCta';
import { MissionIcon } from './MissionIcon';
import { MissionProgress } from './MissionProgress';
import { progressOf } from './mission';

/** One mission in full: how far it is, what it asks for, and the button that leads on. */
export function MissionDetails({ route, navigation }: ScreenProps<'MissionDetails'>) {
  const { page, ...mission } = route.params;
  const report = useEffectEvent(() => detailsOpened(mission, page));
  useEffect(() => report(), []);
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const progress = progressOf(mission);
  return (
    <Screen
      title={languagesJson.getValue('bottomTabView', 'mission')}
      onBack={leave}
      footer={<MissionCta mission={mission} page={page} onClaim={leave} />}
    >
      <View style={styles.card}>
        <MissionIcon mission={mission} size={normalize(40)} />
        <TextWithLogo text={mission.mName} type={fontType.BC_22} weight={FONTS.semiBold} logoStyle={styles.coin} />
        <TextWithLogo text={mission.desc} type={fontType.BC_14} textColor={THEME.supportingText} />
        {progress !== undefined && (
          <View style={styles.progress}>
            <MissionProgress progress={progress} />
            <TXText type={fontType.BC_12} color={THEME.supportingText}>
              {mission.rtext}
            </TXText>
          </View>
        )}
        <ExpiryDateInfo mission={mission} style={styles.expiry} />
      </View>
      <Terms terms={mission.tnc ?? platformSettings()?.missionsTnc ?? []} />
    </Screen>
  );
}

const Terms = ({ terms }: { terms: readonly string[] }) => (
  <View style={styles.terms}>
    <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
      {languagesJson.getValue('gameMissions', 'tnc')}
    </TXText>
    {terms.map((term) => (
      <View key={term} style={styles.term}>
        <Icon name="caret-right-fill" size={normalize(12)} color={THEME.success} />
        <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.termText}>
          {getBrandName(term)}
        </TXText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(20), gap: normalize(8), padding: normalize(20) },
  coin: { height: normalize(22), marginBottom: -normalize(3), width: normalize(22) },
  progress: { gap: normalize(6), marginTop: normalize(8) },
  expiry: { marginTop: normalize(8) },
  terms: { gap: normalize(10), padding: normalize(8) },
  term: { flexDirection: 'row', gap: normalize(8) },
  termText: { flex: 1, marginTop: -normalize(3) },
});
