import { useSelector } from 'react-redux';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { hasScreen, navigate } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { getAddressButtonTexts } from '../addressButton';
import type { TotalSummary } from '../calls';
import { GamePerformanceCard } from '../components/GamePerformanceCard';
import { IdentityBlock } from '../components/IdentityBlock';
import { PerformanceCard } from '../components/PerformanceCard';
import { PlayStoreAddress } from '../components/PlayStoreAddress';
import { ProfileRow } from '../components/ProfileRow';
import { WinningsRow } from '../components/WinningsRow';
import { addressOpened, kycOpened } from '../events';
import { parseGamePerformanceData, parseTotalSummaryData, parseUserPerformanceData } from '../performance';
import { shareWinnings } from '../shareWinnings';
import { useProfile } from '../useProfile';
import { useTotalSummary } from '../useTotalSummary';

const text = textsOf('profileNew');
const ICON_SIZE = normalize(20);
/** Removes the line breaks, because the row wraps its text itself. */
const inOneLine = (words: string) => words.replaceAll('\n', ' ');

/** The player's profile: contact details, what is left to verify, and lifetime totals. */
export function MyProfile({ route, navigation }: ScreenProps<'MyProfile'>) {
  const { profile, isKnown, isAddressKnown, hasFailed, isInfluencer, reload } = useProfile();
  const { fetched, retry } = useTotalSummary();
  const summary = fetched.state === 'shown' ? fetched.value : undefined;
  // `WinningsRow` shows these: all of them, or in the free edition only the number of games.
  const total = summary && parseTotalSummaryData(summary.totalSummary);
  // The parameter of a link may have any type.
  const onPressPlayGame = route.params?.onPressPlayGame;
  const openGames = () =>
    typeof onPressPlayGame === 'function' ? onPressPlayGame() : navigate('Lobby', { tab: 'ONE' });
  // Everything appears at once, because pending verifications would otherwise push the rest down.
  const isWaiting = !isKnown && !hasFailed;
  return (
    <Screen title={languagesJson.getValue('headerTitle', 'myProfile')} onBack={navigation.goBack}>
      {isWaiting ? (
        <>
          <Shimmer width="100%" height={normalize(104)} style={CORNERS} />
          <Shimmer width="100%" height={normalize(240)} style={CORNERS} />
        </>
      ) : (
        <>
          {isKnown ? (
            <IdentityBlock profile={profile} isInfluencer={isInfluencer} onEdit={() => navigate('UpdateProfile')} />
          ) : (
            <ApiFailed onRetry={reload} />
          )}
          {isKnown && !isFreeApp() && <Verifications isAddressKnown={isAddressKnown} />}
          <WinningsRow summary={total} onShare={() => void shareWinnings(total?.winning)} />
          {!isFreeApp() && <LanguageRow />}
          {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(240)} style={CORNERS} />}
          {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
          {summary && <Performance summary={summary} onPlay={openGames} />}
        </>
      )}
    </Screen>
  );
}

/** Lists what the player still has to verify, and the address even if it is verified. */
function Verifications({ isAddressKnown }: { isAddressKnown: boolean }) {
  const { address, isKycVerified, emailId } = useSelector((state: PlatformState) => state.profileStore);
  const userId = useSelector((state: PlatformState) => state.authStore.userId);
  /** Such as "Using Aadhaar card or Voter ID". */
  const acceptedDocuments = useSelector((state: PlatformState) => state.splashStore.verifyAddressUsing);
  const addressTexts = isAddressKnown
    ? getAddressButtonTexts(address?.addressStatus, acceptedDocuments)
    : { title: languagesJson.getValue('addressVerification', 'title') };
  // The profile in the store may be older than the verification, and doesn't include the instant check.
  const isJustVerified = useSelector(
    ({ authStore }: PlatformState) =>
      authStore.address?.verified === true || authStore.isInstantAddressVerified === true,
  );
  const isVerifiedInProfile = address?.addressStatus === VERIFICATION_STATUS.VERIFIED;
  const openAddress = () => {
    addressOpened();
    navigate('AddressVerification', { page: 'profile' });
  };
  const openKyc = () => {
    kycOpened(userId);
    navigate('KycUpdate', { routeName: 'PROFILE_PAGE' });
  };
  return (
    <>
      {hasScreen('AddressVerification') &&
        (isPaidPlaystoreFlavour() ? (
          isAddressKnown && (
            <PlayStoreAddress isVerified={isJustVerified || isVerifiedInProfile} onVerify={openAddress} />
          )
        ) : (
          <ProfileRow
            icon={
              isVerifiedInProfile ? (
                <Icon name="check-circle-fill" size={ICON_SIZE} color={THEME.success} />
              ) : (
                <MoreIcon name="map-pin" size={ICON_SIZE} color={THEME.accent} />
              )
            }
            {...addressTexts}
            onPress={openAddress}
          />
        ))}
      {!isKycVerified && hasScreen('KycUpdate') && (
        <ProfileRow
          icon={<Icon name="identification-card" size={ICON_SIZE} color={THEME.accent} />}
          title={inOneLine(text('completeKyc'))}
          action={text('verifyKyc')}
          isMain
          onPress={openKyc}
        />
      )}
      {!emailId && (
        <ProfileRow
          icon={<Icon name="envelope-simple" size={ICON_SIZE} color={THEME.accent} />}
          title={inOneLine(text('completeVerifyEmail'))}
          action={text('verifyEmail')}
          onPress={() => navigate('AddEmail')}
        />
      )}
    </>
  );
}

const LanguageRow = () => (
  <ProfileRow
    icon={<MoreIcon name="translate" size={ICON_SIZE} color={THEME.accent} />}
    title={languagesJson.getValue('headerTitle', 'chooseLanguage')}
    onPress={() => navigate('LanguageSelection', { routeName: 'PROFILE_PAGE' })}
  />
);

const Performance = ({ summary, onPlay }: { summary: TotalSummary; onPlay: () => void }) => (
  <>
    <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
      {text('yourPerformance')}
    </TXText>
    {parseUserPerformanceData(summary.userSummary).map((entry) => (
      <PerformanceCard key={entry.type} entry={entry} />
    ))}
    {!isFreeApp() &&
      parseGamePerformanceData(summary.gameSummary).map((entry) => (
        <GamePerformanceCard key={entry.type} entry={entry} onPlay={onPlay} />
      ))}
  </>
);

const CORNERS = { borderRadius: normalize(16) };
