import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { openSupportChat } from '@/platform/features/supportChat/openSupportChat';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import type { GameRecord } from './calls';
import { supportContacted } from './events';
import { DEFAULT_ISSUE_CHARACTER_LIMIT, type GameTab, HELP_GAME_ID } from './gameTables';

interface Props {
  game: GameRecord;
  gameType: GameTab;
  gameName: string;
}

/** A button that opens the support chat or, if that is unavailable, a dialog to report a problem with this game. */
export function ContactSupport({ game, gameType, gameName }: Props) {
  const isChatEnabled = useSelector((state: PlatformState) => state.splashStore.redirectToChatSupport);
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const navigation = useNavigation();
  const isStillOpen = () => isMounted.current && navigation.isFocused();
  const contact = async () => {
    supportContacted(gameName, isChatEnabled);
    setBusy(true);
    const isHandled = isChatEnabled && (await openSupportChat('Chat Support', isStillOpen));
    setBusy(false);
    if (isHandled || !isStillOpen()) return;
    openPlatformDialog('HELP', {
      id: game.table_id ?? game.id,
      idType: HELP_GAME_ID[gameType],
      gamename: [gameName, game.gametype].filter(Boolean).join(' | '),
      showSuccessToast: true,
      issueCharacterLimit: DEFAULT_ISSUE_CHARACTER_LIMIT,
    });
  };
  return <MainButton title={textsOf('gameDetails')('contactSupport')} isBusy={isBusy} onPress={() => void contact()} />;
}
