import { Icon, type IconName } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';

export type BenefitKind = 'instaCash' | 'bonus' | 'ticket';

const ICONS: Partial<Record<BenefitKind, IconName>> = { instaCash: 'currency-inr-fill', bonus: 'gift-fill' };

export function BenefitIcon({ kind, ...look }: { kind: BenefitKind; size: number; color: string }) {
  const icon = ICONS[kind];
  return icon ? <Icon name={icon} {...look} /> : <MoreIcon name="ticket-fill" {...look} />;
}
