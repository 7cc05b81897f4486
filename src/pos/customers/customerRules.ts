import type { PosCustomer } from '@/pos/data/customerRecord';

export type CustomerView = 'list' | 'thumbnail' | 'table';

export const customerKey = ({ id, fullname, email }: PosCustomer): string => String(id ?? `${fullname}-${email}`);

export const orDash = (value?: string | number | null): string => String(value || '-');
export const pointsOf = ({ points }: PosCustomer): number => Number(points) || 0;
