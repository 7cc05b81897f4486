/** The tabs in the order of every bar and list, with the parameters that open them. */
export type TabParams = {
  HomePos: undefined;
  Transaction: { autoOpenSavedOrder?: boolean } | undefined;
  KitchenDisplay: undefined;
  FnbTables: undefined;
  Checkin: undefined;
  CustomersPos: undefined;
  Products: undefined;
  Notifications: undefined;
  Setting: undefined;
};
export type TabName = keyof TabParams;

/** The phone's bar has room for these; its last place is for all others. */
export const PHONE_BAR: readonly string[] = ['HomePos', 'Transaction', 'Products'];
export const RAIL_BOTTOM: readonly string[] = ['Notifications', 'Setting'];

/** A tab as the bars draw it. */
export type TabItem = {
  key: string;
  name: string;
  label: string;
  focused: boolean;
  onPress: () => void;
  /** Under the label, where there is room. */
  hint?: string;
};
