import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { useAuthStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { hoursFullForm, hoursShortForm } from '@/platform/core/utils/dates';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { timeLimitSet } from '../events';
import { readLimitsRecord } from '../limitsRecord';
import { resetTimeLimit } from '../playTime';
import { BlurPopup } from './BlurPopup';
import { FormTitle } from './FormTitle';

interface Props {
  /** Called after the limit was stored. `hours` is per day, 0 for none; `message` confirms it. */
  onSubmit: (hours: number, message: string) => void;
  onClose: () => void;
}

/** The form for the player's own limit on how long they play per day. */
export function SetTimeLimit({ onSubmit, onClose }: Props) {
  const { userId } = useAuthStore();
  const [config] = useState(() => getConfig('responsible_gaming_config')?.timeLimit ?? {});
  const { options = [] } = config;
  /** Undefined until the player has set a limit for the first time. */
  const [storedHours, setStoredHours] = useState<number>();
  const [chosenHours, setChosenHours] = useState(0);
  useEffect(() => {
    void readLimitsRecord().then(({ timeLimit }) => {
      setStoredHours(timeLimit?.limit);
      setChosenHours(timeLimit?.limit ?? 0);
    });
  }, []);
  // If the stored limit is no longer offered, none of the tiles is selected.
  const hours = options.includes(chosenHours) ? chosenHours : 0;

  const save = async () => {
    if (!(await resetTimeLimit(hours))) {
      showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
      return;
    }
    timeLimitSet(userId, hours, storedHours);
    const message = hours
      ? stringFormatting(config.successToastMessage, [`${hours} ${hoursFullForm(hours)}`])
      : config.clearLimitToastMessage;
    onSubmit(hours, message ?? '');
  };
  return (
    <BlurPopup closable onDismiss={onClose}>
      <View style={styles.content}>
        <View>
          <FormTitle
            title={languagesJson.getValue('responsibleGaming', 'setTimeLimit')}
            hasNothingToClear={hours === 0}
            onClear={() => setChosenHours(0)}
          />
          <TXText type={fontType.BC_14} color={THEME.supportingText}>
            {languagesJson.getValue('responsibleGaming', 'setYourDailyTimeLimit')}
          </TXText>
        </View>
        <View role="radiogroup" style={styles.tiles}>
          {options.map((option) => (
            <OpacitySurface
              key={option}
              role="radio"
              aria-checked={option === hours}
              onPress={() => setChosenHours(option)}
              style={[
                styles.tile,
                options.length >= MAX_TILES_PER_ROW && styles.quarter,
                option === hours && styles.chosen,
              ]}
            >
              <TXText
                type={fontType.BC_14}
                weight={FONTS.semiBold}
                color={option === hours ? THEME.onWhite.text : THEME.text}
              >
                {`${option} ${hoursShortForm(option)}`}
              </TXText>
            </OpacitySurface>
          ))}
        </View>
        <MainButton
          title={languagesJson.getValue('responsibleGaming', storedHours ? 'updateLimit' : 'setLimit')}
          onPress={() => void save()}
        />
      </View>
    </BlurPopup>
  );
}

const MAX_TILES_PER_ROW = 4;
const GAP = normalize(8);
const SIDE = normalize(20);
const styles = StyleSheet.create({
  content: { gap: normalize(20), padding: SIDE, paddingTop: normalize(12) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(14),
    flex: 1,
    justifyContent: 'center',
    minHeight: normalize(52),
  },
  // Four tiles per row. `maxWidth` is a quarter of it without the gaps, so that no tile of an incomplete row is wider.
  quarter: { flexBasis: '20%', maxWidth: '23.2%' },
  chosen: { backgroundColor: THEME.onWhite.card },
});
