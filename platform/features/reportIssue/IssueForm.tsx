import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LONG_MS, showToast } from '@/device/messages';
import { afterMatchOrBank } from '@/platform/core/dialogs/mayInterrupt';
import { failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/fields/ErrorLine';
import { LabelInput } from '@/platform/ui/fields/LabelInput';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { issueReported } from './events';
import { type ReportedGame, reportIssue } from './reportIssue';

const NOT_SENT = 'Your issue could not be sent. Please submit it again in My Games.';

interface Props {
  game: ReportedGame;
  /** The description of the problem. */
  issue: string;
  setIssue: (issue: string) => void;
  mail: string;
  setMail: (mail: string) => void;
  /** The minimum length of the description. */
  minCharacters?: number;
  onReported: () => void;
}

export function IssueForm({ game, issue, setIssue, mail, setMail, minCharacters = 0, onReported }: Props) {
  const [hasTriedToSend, setHasTriedToSend] = useState(false);
  const [failure, setFailure] = useState('');
  const [isSending, setIsSending] = useState(false);
  const isMounted = useIsMounted();

  const isTooShort = issue.length < minCharacters;
  const tooShortText = `${issue.length}/${minCharacters} ${stringFormatting(
    languagesJson.getValue('formContainer', 'minCharactersRequired'),
    [minCharacters],
  )}`;
  const send = async () => {
    setHasTriedToSend(true);
    if (isTooShort) return;
    setIsSending(true);
    setFailure('');
    const session = currentSession();
    const result = await reportIssue({ ...game, mail, description: issue });
    setIsSending(false);
    if (session !== currentSession()) return;
    if (!isAccepted(result)) {
      setFailure(failureOf(result));
      // The player may have closed the sheet, and the end of a match does so too.
      if (!isMounted.current) afterMatchOrBank(() => showToast(NOT_SENT, { durationMs: LONG_MS }));
      return;
    }
    issueReported(game.gamename);
    onReported();
  };
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.form} contentContainerStyle={styles.content}>
        <LabelInput
          label="Email"
          hint="Enter your Email Id"
          start={<Icon name="envelope-simple" size={normalize(16)} color={THEME.onWhite.supportingText} />}
          value={mail}
          handleTextChange={setMail}
          inputProps={{ autoCapitalize: 'none', autoComplete: 'email', inputMode: 'email' }}
        />
        <LabelInput
          label="Issue"
          hint="Write down your issue"
          value={issue}
          handleTextChange={setIssue}
          inputProps={{ multiline: true, numberOfLines: 6, textAlignVertical: 'top' }}
        />
        <ErrorLine onWhite text={hasTriedToSend && isTooShort ? tooShortText : failure} />
      </ScrollView>
      <MainButton
        onWhite
        title="Submit"
        disabled={mail === '' || issue === ''}
        isBusy={isSending}
        onPress={() => void send()}
        style={styles.button}
      />
    </>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: normalize(20), paddingTop: normalize(12) },
  // Always visible above the keyboard, because it is outside the scroll view.
  button: { margin: normalize(20), marginTop: 0 },
});
