import { PIN_MIN } from '@/lib/shop/pin';
import type { Row, Store } from '../../store';

const DEFAULT_POLICY = { min_length: PIN_MIN, pin_only_login: false, allow_admin_pin: true, session_hours: 12 };

export const policyOf = (store: Store, shop_id: number): Row =>
  store.where('staff-pin-settings', 'shop_id', shop_id)[0] ?? store.add('staff-pin-settings', { shop_id, ...DEFAULT_POLICY });

/** Whether a user can sign in with a PIN. An owner cannot. An admin can if the policy allows it. All other staff can. */
export const isEligible = (store: Store, { shop_id, staff_role }: Row): boolean =>
  staff_role === 'ADMIN' ? policyOf(store, shop_id).allow_admin_pin : staff_role !== 'OWNER';
