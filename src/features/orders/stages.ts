import type { Pair } from '@/core/i18n/translate';
import { SHIPPING_LABEL, STAGE_LABEL } from '@/texts/orders/orderStages';
import type { StatusTone } from '@/ui/bento/StatusChip';

export type OrderStage = keyof typeof STAGE_LABEL;

/** The status in the back end for each stage. */
export const STAGE_STATUSES = {
  waiting: ['PAYMENT-WAITING'],
  paid: ['PAID'],
  shipping: ['ON-DELIVERY'],
  done: ['DELIVERED'],
  cancelled: ['CANCELED'],
  expired: ['PAYMENT-EXPIRED'],
};

const STAGE_OF_STATUS = new Map<string, OrderStage>([
  ...Object.entries(STAGE_STATUSES).map(([stage, [status]]) => [status, stage as OrderStage] as const),
  ['PENDING', 'waiting'],
  ['CANCELLED', 'cancelled'],
]);

export const getOrderStage = (status: unknown): OrderStage =>
  STAGE_OF_STATUS.get(String(status).trim().toUpperCase().replaceAll('_', '-')) ?? 'other';

/** Returns the status with this name in either language, for the search. */
export function statusByName(typed: string): string | undefined {
  const matchesName = (label?: Pair) =>
    !!label && Object.values(label).some((word) => word.toLowerCase() === typed.toLowerCase());
  if (Object.values(SHIPPING_LABEL).some(matchesName)) return STAGE_STATUSES.shipping[0];
  return Object.entries(STAGE_STATUSES).find(([stage]) => matchesName(STAGE_LABEL[stage as OrderStage]))?.[1][0];
}

const TONES: Record<OrderStage, StatusTone> = {
  waiting: 'warning',
  paid: 'warning',
  shipping: 'info',
  done: 'success',
  cancelled: 'danger',
  expired: 'danger',
  other: 'neutral',
};

export const stageTone = (stage: OrderStage): StatusTone => TONES[stage];

/** The filters above the list, from first to last, with the statuses that each filter requests. */
export const STAGE_FILTERS = {
  all: undefined,
  waiting: STAGE_STATUSES.waiting,
  paid: STAGE_STATUSES.paid,
  shipping: STAGE_STATUSES.shipping,
  done: STAGE_STATUSES.done,
  cancelled: [...STAGE_STATUSES.cancelled, ...STAGE_STATUSES.expired],
};
export type StageFilter = keyof typeof STAGE_FILTERS;
