/** A customer in the back end's list, or the guest, who has no id. */
export type PosCustomer = {
  id?: number | string | null;
  fullname?: string | null;
  username?: string | null;
  email?: string | null;
  phone?: string | number | null;
  points?: number | string | null;
  address?: string | null;
  location_village_id?: number | null;
};
