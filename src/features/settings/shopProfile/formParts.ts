import type { ShopProfileForm } from '@/core/shop/profileForm';
import type { AppLocale } from '@/lib/texts';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';

export type SetField = <Name extends keyof ShopProfileForm>(name: Name, value: ShopProfileForm[Name]) => void;

export type SectionProps = {
  form: ShopProfileForm;
  errors: FieldErrors;
  /** Returns the value that another device has saved in a field with a conflict. */
  theirs: <Name extends keyof ShopProfileForm>(name: Name) => ShopProfileForm[Name] | undefined;
  setField: SetField;
  locale: AppLocale;
};

type FieldOf<Kind> = {
  [Name in keyof ShopProfileForm]: ShopProfileForm[Name] extends Kind ? Name : never;
}[keyof ShopProfileForm];

export const controlsOf = ({ form, errors, theirs, setField }: SectionProps) => ({
  text: <Name extends FieldOf<string>>(name: Name) => ({
    value: form[name],
    error: errors[name],
    theirs: theirs(name),
    onChangeText: (value: string) => setField(name, value as ShopProfileForm[Name]),
  }),
  /** Returns the props for a control with `value` and `onChange`, such as a switch, a select or a number field. */
  pick: <Name extends keyof ShopProfileForm>(name: Name) => ({
    value: form[name],
    error: errors[name],
    theirs: theirs(name),
    onChange: (value: ShopProfileForm[Name]) => setField(name, value),
  }),
});

export const isBookingType = ({ shop_type }: ShopProfileForm) => shop_type.toUpperCase() === 'BOOKING';

export const toFlag = (on: boolean) => (on ? 1 : 0);
export const trimmedOrNull = (text: string) => text.trim() || null;
export const leadingWhole = (text: string) => Math.max(0, Number.parseInt(text, 10) || 0);
export const isWholeBetween = (text: string, min: number, max: number) =>
  Number.isInteger(Number(text)) && Number(text) >= min && Number(text) <= max;
