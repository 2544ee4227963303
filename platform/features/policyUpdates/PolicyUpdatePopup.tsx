import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openLink } from '@/device/links';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Picture } from '@/platform/ui/Picture';
import { Sheet } from '@/platform/ui/popups/Sheet';
import type { Policy } from './calls';
import { policiesShown } from './events';
import { sendConsent } from './pendingPolicies';

interface Props {
  /** The policies to accept. The popup closes when the list becomes empty. */
  policies: Policy[];
  onAcceptSuccess: () => void;
}

/** Asks the user to accept changed policies. Can only be closed with its button. */
export function PolicyUpdatePopup({ policies, onAcceptSuccess }: Props) {
  // Keeps the list on screen while the popup closes.
  const [listedPolicies] = useState(policies);
  const [attempts, setAttempts] = useState(0);
  const [isBusy, setIsBusy] = useState(false);
  useEffect(() => policiesShown(listedPolicies.length), [listedPolicies]);
  const accept = async () => {
    setIsBusy(true);
    setAttempts(attempts + 1);
    if (await sendConsent(listedPolicies, attempts + 1)) onAcceptSuccess();
    else setIsBusy(false);
  };
  const hasFailed = attempts > 0 && !isBusy;
  return (
    <Sheet
      isOpen={policies.length > 0}
      mustAnswer
      // Required, but never called: because of `mustAnswer`, only the button below closes the sheet.
      onClose={onAcceptSuccess}
      picture={<Picture name="InsurancePaper" size={normalize(72)} />}
      title={languagesJson.getValue('policyUpdates', 'popupTitleText')}
      main={{
        title: languagesJson.getValue('policyUpdates', 'acceptBtnText'),
        isBusy,
        onPress: () => void accept(),
      }}
    >
      <View style={styles.list}>
        {listedPolicies.map((policy) => (
          <PolicyRow key={policy.policyType} {...policy} />
        ))}
      </View>
      <TXText
        role={hasFailed ? 'alert' : undefined}
        type={fontType.BC_12}
        color={hasFailed ? THEME.danger : THEME.supportingText}
        style={styles.info}
      >
        {languagesJson.getValue('policyUpdates', hasFailed ? 'acceptErrorText' : 'popupInfoText')}
      </TXText>
    </Sheet>
  );
}

const PolicyRow = ({ policyType, link, iconUrl }: Policy) => (
  <OpacitySurface role="link" aria-label={policyType} onPress={() => void openLink(link ?? '')} style={styles.row}>
    {iconUrl ? <Image aria-hidden source={{ uri: iconUrl }} style={styles.icon} /> : <Icon name="file-text" />}
    <TXText type={fontType.BC_14} style={styles.name}>
      {policyType}
    </TXText>
    <Icon name="arrow-up-right" size={normalize(20)} color={THEME.supportingText} />
  </OpacitySurface>
);

const styles = StyleSheet.create({
  list: { gap: normalize(8) },
  row: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
  },
  icon: { height: normalize(24), width: normalize(24) },
  name: { flex: 1 },
  // As high as the longest of its texts, so that the sheet doesn't change its height.
  info: { minHeight: normalize(36), textAlign: 'center' },
});
