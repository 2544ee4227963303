import { Icon, type IconName } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';

/** What an offer adds to a deposit: instant cash, a bonus, or a ticket that pays the entry fee of selected games. */
export type BenefitKind = 'instaCash' | 'bonus' | 'ticket';

const ICONS: Record<Exclude<BenefitKind, 'ticket'>, IconName> = { instaCash: 'currency-inr-fill', bonus: 'gift-fill' };

export const BenefitIcon = ({ kind, ...sizeAndColor }: { kind: BenefitKind; size: number; color: string }) =>
  kind === 'ticket' ? <MoreIcon name="ticket-fill" {...sizeAndColor} /> : <Icon name={ICONS[kind]} {...sizeAndColor} />;
