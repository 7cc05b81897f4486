/*
 * Turns a Google sign-up ticket into a shop. The form starts with the name and username from the
 * ticket; `submit` checks the fields, then the business choice, and then calls
 * `completeGoogleSignup`. A refusal goes to `showRefusal`, which puts the message at the field
 * concerned or in the notice above the button. The busy state lives in the session store, so code
 * outside the current render can read it too.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { usePick, useT } from '@/core/i18n/translate';
import { type AuthFailure, type GoogleSignupTicket, useAuthStore } from '@/core/session/authStore';
import { Txt } from '@/kit/Txt';
import { STOREFRONT_HOST } from '@/lib/links/addresses';
import { fillIn } from '@/lib/texts';
import '@/texts/errors';
import { AuthLink, AuthOutcome, AuthPrimaryButton } from '../AuthControls';
import { AuthField } from '../AuthField';
import { BusinessPicker } from '../BusinessPicker';
import { useBusinessChoice } from '../businessPresets';
import { useAuthForm } from '../useAuthForm';
import { googleErrorText } from './googleErrors';

const TEXTS = {
  id: {
    intro: 'Masuk dengan Google sebagai {{email}}. Lengkapi data tokomu.',
    name: 'Nama toko',
    namePlaceholder: 'Contoh: Kopi Senja',
    username: 'Username toko',
    address: 'Alamat tokomu: {{username}}.{{host}}',
    create: 'Buat toko',
    creating: 'Membuat toko...',
    cancel: 'Batal',
  },
  en: {
    intro: 'Signed in with Google as {{email}}. Finish setting up your shop.',
    name: 'Shop name',
    namePlaceholder: 'e.g. Sunset Coffee',
    username: 'Shop username',
    address: 'Your shop address: {{username}}.{{host}}',
    create: 'Create shop',
    creating: 'Creating shop...',
    cancel: 'Cancel',
  },
};

/**
 * The keys are the names of the form fields and also the names that a refusal carries, so
 * `isField` can use this table to find out whether a refused field is on this page.
 */
const FIELD_ERRORS = {
  shop_name: { id: 'Nama toko 2-50 karakter', en: 'Shop name must be 2 to 50 characters' },
  shop_username: {
    id: 'Huruf kecil, angka, dan tanda hubung (3-50), tidak diawali atau diakhiri tanda hubung',
    en: 'Lowercase letters, numbers and hyphens (3-50), no hyphen at the start or end',
  },
};
/**
 * As a type guard it allows `FIELD_ERRORS` to be indexed with the name. A missing name, or one
 * such as `email`, gives false.
 */
const isField = (name?: string): name is keyof typeof FIELD_ERRORS => name !== undefined && name in FIELD_ERRORS;

/**
 * Spaces at both ends do not count, so a single letter between spaces is too short.
 */
const isShopName = (text: string) => text.trim().length >= 2 && text.trim().length <= 50;
/**
 * The first and last characters plus 1 to 48 in between make 3 to 50. The second test requires a
 * character that is not a digit: `kopi-24` passes, but `2024` does not.
 */
const isUsername = (text: string) => /^[a-z0-9][a-z0-9-]{1,48}[a-z0-9]$/.test(text) && /\D/.test(text);

/** Asks for the name, username and kind of the new shop after the first sign-in with Google. */
export function GoogleShopSetupStep({ ticket }: { ticket: GoogleSignupTicket }) {
  const t = useT();
  const pick = usePick();
  const texts = pick(TEXTS);
  const locale = useLocale();
  const { googleBusy, completeGoogleSignup, cancelGoogleSignup } = useAuthStore();
  const business = useBusinessChoice();
  const { values, field, validate, showFieldError } = useAuthForm(
    { shop_name: ticket.name, shop_username: ticket.suggestedUsername },
    ({ shop_name, shop_username }) => {
      // Reports one problem at a time: the username is not checked until the name is valid.
      if (!isShopName(shop_name)) return { shop_name: pick(FIELD_ERRORS.shop_name) };
      return { shop_username: !isUsername(shop_username) && pick(FIELD_ERRORS.shop_username) };
    },
  );
  const [failure, setFailure] = useState<string | null>(null);

  async function submit() {
    // The business choice is checked only after the fields have passed. Its check is awaited, so a
    // second tap can start `submit` again in the meantime, and the busy check therefore has to
    // come after it.
    if (!validate() || !(await business.validate())) return;
    // Read the state from the store, because a second tap can arrive before this page has re-rendered.
    if (useAuthStore.getState().googleBusy) return;
    // Do not await anything between the busy check and the call below, or two taps could both pass
    // the check.
    setFailure(null);
    // The business payload is spread last, so it would win if it shared a key with the form
    // values.
    const outcome = await completeGoogleSignup({ ...values, ...business.payload });
    if (!outcome.ok) return showRefusal(outcome);
    business.showPresetReport(outcome.preset);
  }

  function showRefusal({ code, message, field: refusedField }: AuthFailure) {
    const reason = googleErrorText(code, message, locale, refusedField);
    // Comes first, so this code clears the business choice whatever field the refusal names. The
    // text comes from the translations, because `googleErrorText` has no entry for this code.
    if (code === 'PRESET_UNKNOWN') {
      business.startAgain();
      setFailure(t('m1.err.PRESET_UNKNOWN'));
    } else if (isField(refusedField)) {
      // A taken username can be well formed, so it keeps its own reason. Other refusals of a field
      // show the rule for that field instead of the message from the back end.
      showFieldError(refusedField, code === 'USERNAME_TAKEN' ? reason : pick(FIELD_ERRORS[refusedField]));
    } else {
      // Also takes refusals of fields that are not on this page. A `VALIDATION_ERROR` for `email`,
      // for example, shows the text about an address that is too long.
      setFailure(reason);
    }
  }

  // Kept in a variable because the input wraps its `onChangeText`: the text is put in lower case
  // and loses its spaces before it is stored. `-Mel ati` becomes `-melati`, and the hyphen at the
  // start is left for the validation to refuse.
  const usernameField = field('shop_username');
  return (
    <>
      <Txt v="muted">{fillIn(texts.intro, { email: ticket.email })}</Txt>
      <AuthField
        {...field('shop_name', 'shop_username')}
        icon="shopping-bag"
        label={texts.name}
        placeholder={texts.namePlaceholder}
        maxLength={50}
        autoCapitalize="words"
      />
      <View style={styles.username}>
        <AuthField
          {...usernameField}
          icon="at-sign"
          label={texts.username}
          onChangeText={(text) => usernameField.onChangeText(text.toLowerCase().replace(/\s/g, ''))}
          maxLength={50}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <Txt v="small">{fillIn(texts.address, { username: values.shop_username || 'tokoku', host: STOREFRONT_HOST })}</Txt>
      </View>
      <BusinessPicker {...business.picker} />
      <AuthOutcome busy={googleBusy}>{failure}</AuthOutcome>
      <AuthPrimaryButton
        label={googleBusy ? texts.creating : texts.create}
        loading={googleBusy || business.picker.loading}
        onPress={submit}
      />
      <View style={styles.cancel}>
        {/* The link is disabled during the request, because cancelling could not stop the creation of the shop. */}
        <AuthLink quiet label={texts.cancel} disabled={googleBusy} onPress={cancelGoogleSignup} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ username: { gap: 6 }, cancel: { alignItems: 'center' } });
