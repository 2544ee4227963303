import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { DelayedSpinner } from '@/platform/ui/DelayedSpinner';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { SearchBar } from '../components/SearchBar';
import { AllowedStates, RestrictedStates } from '../components/StatePanels';
import { stateChosen, statesShown } from '../events';
import { searchStates } from '../stateLists';
import { useStates } from '../useStates';

const text = textsOf('addressVerification');

const VERIFY_METHOD = {
  AADHAR: addressRoutes.AADHAR_VERIFICATION.mobileRoute,
  VOTER: addressRoutes.VOTER_ID_VERIFICATION.mobileRoute,
} as const;

/** Asks which state the address document names. */
export function StateSelection({ navigation, route }: ScreenProps<'StateSelection'>) {
  const { source, allEventParams, mission, updatedKycFlow } = route.params;
  const { lists, hasFailed, retry } = useStates();
  const [selected, setSelected] = useState<string>();
  const [searched, setSearched] = useState('');
  const report = useEffectEvent(() => statesShown(allEventParams));
  useEffect(() => report(), []);

  const openVerification = () => {
    if (!selected) return;
    const eventParams = { state: selected, ...allEventParams };
    navigate(VERIFY_METHOD[source], { state: selected, allEventParams: eventParams, mission, updatedKycFlow });
    stateChosen(selected, eventParams);
  };
  const found = lists && searchStates(lists, searched);
  return (
    <Screen
      title=""
      onBack={navigation.goBack}
      footer={lists && <MainButton title={text('continue')} disabled={!selected} onPress={openVerification} />}
    >
      <View style={styles.titles}>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.bold}>
          {text('selectState')}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {text('matchingInformationPrompt')}
        </TXText>
      </View>
      {!found && (hasFailed ? <ApiFailed onRetry={retry} /> : <DelayedSpinner />)}
      {found && (
        <>
          <SearchBar setParentInputText={setSearched} />
          <AllowedStates states={found.allowed} searched={searched} selected={selected} onSelect={setSelected} />
          {found.restricted.length > 0 && <RestrictedStates states={found.restricted} />}
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ titles: { gap: normalize(4) } });
