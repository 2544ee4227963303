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
import { stateChosen, stateSelectionOpened } from '../events';
import { searchStates } from '../stateLists';
import { useIndianStates } from '../useIndianStates';

const text = textsOf('addressVerification');

/** The next screen, by the document that the player has chosen. */
const VERIFY_METHOD = {
  AADHAR: addressRoutes.AADHAR_VERIFICATION.mobileRoute,
  VOTER: addressRoutes.VOTER_ID_VERIFICATION.mobileRoute,
} as const;

/** Asks for the Indian state that the player's address document names. The next screen asks for the document. */
export function StateSelection({ navigation, route }: ScreenProps<'StateSelection'>) {
  const { source, allEventParams, mission, updatedKycFlow } = route.params;
  const { lists, hasFailed, retry } = useIndianStates();
  const [selected, setSelected] = useState<string>();
  const [searchText, setSearchText] = useState('');
  const trackOpened = useEffectEvent(() => stateSelectionOpened(allEventParams));
  useEffect(() => trackOpened(), []);

  const openVerification = () => {
    if (!selected) return;
    const eventParams = { state: selected, ...allEventParams };
    navigate(VERIFY_METHOD[source], { state: selected, allEventParams: eventParams, mission, updatedKycFlow });
    stateChosen(selected, eventParams);
  };
  const found = lists && searchStates(lists, searchText);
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
          <SearchBar setParentInputText={setSearchText} />
          <AllowedStates states={found.allowed} searchText={searchText} selected={selected} onSelect={setSelected} />
          {found.restricted.length > 0 && <RestrictedStates states={found.restricted} />}
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ titles: { gap: normalize(4) } });
