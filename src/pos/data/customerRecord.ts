/** A customer of the shop, as the back end lists them. The guest has no id. */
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
