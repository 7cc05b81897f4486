/** The tabs in their visible order, with their parameters. */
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

/** The tabs in the bar of a phone. All other tabs are in the "More" sheet. */
export const PHONE_BAR: readonly string[] = ['HomePos', 'Transaction', 'Products'];
export const RAIL_BOTTOM: readonly string[] = ['Notifications', 'Setting'];

export type TabItem = {
  key: string;
  name: string;
  label: string;
  focused: boolean;
  onPress: () => void;
  /** A short text below the label in the "More" sheet. */
  hint?: string;
};
