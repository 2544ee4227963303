import { openLink } from '@/device/links';
import type { ReferralConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { safeExternalUrl } from '@/platform/core/utils/safeExternalUrl';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * In the free edition, a note below the explanation of referrals. Its text and link come from the remote configuration.
 */
export function ReferralNote({ data = {} }: { data?: Incomplete<ReferralConfig>['note'] }) {
  const { text, linkText, link } = data;
  if (!text) return null;
  const address = link && safeExternalUrl(link);
  return (
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {`${languagesJson.getValue('referAndEarn', 'noteTitle')}${text} `}
      {linkText ? (
        <TXText
          type={fontType.BC_12}
          color={THEME.supportingText}
          role="link"
          onPress={() => address && void openLink(address)}
          style={{ textDecorationLine: 'underline' }}
        >
          {linkText}
        </TXText>
      ) : null}
    </TXText>
  );
}
