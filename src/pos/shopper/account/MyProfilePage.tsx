/*
 * Lets the shopper edit name, username, phone and address, and shows the email as read-only.
 * Saving works out which fields were edited, reads the current profile, lays the edits over it and
 * sends the result. If the server accepts, the stored session is rewritten with the same values,
 * and the form then shows them.
 */
import { Field, Input } from '@/kit/Input';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { updateCustomer } from '@/pos/checkout/checkoutRequests';
import { getDetailCustomer } from '@/pos/data/api';
import { useGlobalStore } from '@/pos/data/globalState';
import { asPromise } from '@/pos/data/request';
import { rewriteSession } from '@/pos/data/shopperCopy';
import { type ShopperProfile, shopperContext, useShopperProfile } from '@/pos/data/shopperSession';
import { useTranslate } from '@/pos/language/useTranslate';
import { AccountForm, readResponseBody } from './AccountForm';
import { useFields } from './useFields';

/**
 * Six days in milliseconds, 6 × 24 × 3,600,000 = 518,400,000. A successful save moves the
 * session's expiry this far from now.
 */
const SESSION_MS = 6 * 24 * 3_600_000;

/**
 * Missing values become empty strings, so the inputs have a text to show and an untouched empty
 * field does not count as an edit.
 */
const fieldsOf = ({ username, fullname, phone, address }: ShopperProfile) => ({
  username: username ?? '',
  fullname: fullname ?? '',
  phone: phone ?? '',
  address: address ?? '',
});

export function MyProfilePage() {
  const t = useTranslate();
  const shop_name = useGlobalStore(({ state }) => state.shop_name) ?? '';
  const profile = useShopperProfile();
  const { values, setValues, field } = useFields(fieldsOf(profile));

  async function fetchUpdateCustomer() {
    // Taken once, before the first await, so both requests and the session rewrite belong to the
    // same shopper.
    const context = shopperContext();
    const shownValues = fieldsOf(profile);
    const edits = Object.entries(values).filter(([name, text]) => text !== shownValues[name as keyof typeof shownValues]);
    // The request contains all four fields. Re-read the unedited fields first, because another device may have changed them.
    const currentProfile = await asPromise<ShopperProfile>((done) => getDetailCustomer(done, context));
    // The edits are spread last and win over the re-read values. If only the phone was edited, the
    // other three come from the server's copy. Without data from the read, nothing is sent and the
    // read's own result is reported.
    const newValues = currentProfile.data && fieldsOf({ ...currentProfile.data, ...Object.fromEntries(edits) });
    const result = newValues ? await asPromise((done) => updateCustomer(done, context, newValues)) : currentProfile;
    const savedValues = result.response?.status ? newValues : undefined;
    if (savedValues) {
      const expired = new Date(Date.now() + SESSION_MS).toISOString();
      // `profile` is spread first, so that fields outside the form, such as the email, survive in
      // the session.
      await rewriteSession(context.token, { customer: { ...profile, ...savedValues }, expired });
    }
    // Anything but an accepted save puts back the values of the profile, which discards the edits.
    setValues(savedValues ?? shownValues);
    return readResponseBody(result);
  }

  return (
    <AccountForm title="My Profile" submit={fetchUpdateCustomer}>
      <Field label="Full Name">
        <Input {...field('fullname')} placeholder="fullname" />
      </Field>
      <Field label="Username">
        <Input {...field('username')} placeholder="username" autoCapitalize="none" />
      </Field>
      <Field label="Email" hint={formatTemplate(t("To change your email, please contact '{shop_name}' staff"), { shop_name })}>
        <Input value={profile.email ?? ''} placeholder="email" editable={false} />
      </Field>
      <Field label="Phone">
        <Input {...field('phone')} placeholder="phone" keyboardType="phone-pad" />
      </Field>
      <Field label="Address">
        <Input {...field('address')} placeholder="Address" multiline />
      </Field>
    </AccountForm>
  );
}
