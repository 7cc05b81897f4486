/*
 * Completes a first Google sign-in by collecting a shop name, a username and a kind of business,
 * and handing them to the auth store. Checks run in order: the text fields, then the business
 * choice, then the back end. A refusal from the back end is kept in local state and shown at the
 * field it concerns, or in a notice above the button if it concerns none. The busy flag lives in
 * the store and not here, so the button and the guard against double taps rely on the same value.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { STOREFRONT_HOST } from '@/core/config/addresses';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { usePick, useT } from '@/core/i18n/translate';
import { type AuthFailure, type GoogleSignupTicket, useAuthStore } from '@/core/session/authStore';
import { Txt } from '@/kit/Txt';
import { fillIn } from '@/lib/texts';
import '@/texts/errors';
import { useToast } from '@/ui/toast/ToastProvider';
import { AuthField } from './AuthField';
import { AuthLink, AuthNotice, AuthPrimaryButton } from './AuthPieces';
import { BusinessPicker } from './BusinessPicker';
import { type PresetReport, presetReportNotes, useBusinessChoice } from './businessPresets';
import { googleErrorText } from './googleErrors';
import { useAuthForm } from './useAuthForm';

const WORDS = {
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
 * The keys are the form's field names and also the list that `isField` checks against, so a new
 * field needs an entry here before a refusal can be shown at it.
 */
const RULES = {
  shop_name: { id: 'Nama toko 2-50 karakter', en: 'Shop name must be 2 to 50 characters' },
  shop_username: {
    id: 'Huruf kecil, angka, dan tanda hubung (3-50), tidak diawali atau diakhiri tanda hubung',
    en: 'Lowercase letters, numbers and hyphens (3-50), no hyphen at the start or end',
  },
};
type Field = keyof typeof RULES;
/**
 * Narrows a field name that came with a refusal. A missing or unknown name gives false, and the
 * text then goes to the general notice.
 */
const isField = (name?: string): name is Field => name !== undefined && name in RULES;

/**
 * The length is counted without outer spaces, so " a " counts as 1 and fails.
 */
const isShopName = (text: string) => text.trim().length >= 2 && text.trim().length <= 50;
/**
 * One character at each end plus 1 to 48 between them makes 3 to 50, and the ends cannot be
 * hyphens. The second test asks for at least one character that is not a digit: "kopi-1" passes,
 * "12345" does not.
 */
const isUsername = (text: string) => /^[a-z0-9][a-z0-9-]{1,48}[a-z0-9]$/.test(text) && /\D/.test(text);

/** Finishes a first sign-in with Google: names the shop and says what it is. */
export function GoogleShopSetupStep({ ticket }: { ticket: GoogleSignupTicket }) {
  const t = useT();
  const pick = usePick();
  const words = pick(WORDS);
  const toast = useToast();
  const locale = useLocaleStore((state) => state.locale);
  const { googleBusy, completeGoogleSignup, cancelGoogleSignup } = useAuthStore();
  const business = useBusinessChoice();
  // The fields start with the name and username from the ticket, so the user may only need to
  // confirm them. The check stops at a bad shop name, which means that a bad username is reported
  // only once the name is right.
  const { values, field, passes } = useAuthForm(
    { shop_name: ticket.name, shop_username: ticket.suggestedUsername },
    ({ shop_name, shop_username }) => {
      if (!isShopName(shop_name)) return { shop_name: pick(RULES.shop_name) };
      return { shop_username: !isUsername(shop_username) && pick(RULES.shop_username) };
    },
  );
  /** What the back end refused: a field, or the whole. */
  const [refusal, setRefusal] = useState<{ field?: Field; text: string } | null>(null);
  // Called without a name, it finds the refusal that belongs to no field. If there is no refusal
  // at all, both sides of the comparison are undefined and the result is an undefined text, so
  // nothing is shown.
  const refusalOf = (name?: Field) => refusal?.field === name && refusal?.text;

  async function submit() {
    // Asked of the store itself: a second tap can come before this page is drawn busy.
    if (useAuthStore.getState().googleBusy) return;
    // The old refusal is cleared before the checks, so it does not stay beside a new local error
    // when they stop the submit.
    setRefusal(null);
    // The business choice is checked only after the fields pass, so its error does not show while
    // a field is still wrong.
    if (!passes() || !business.passes()) return;
    const outcome = await completeGoogleSignup({ ...values, ...business.payload });
    if (!outcome.ok) return refuse(outcome);
    // A shop can be created although parts of its preset were not applied. That is still a
    // success, so it is told in a toast and not as a refusal.
    const notes = presetReportNotes(outcome.preset as PresetReport | undefined, locale);
    if (notes.length > 0) toast.warning(notes.join(' '));
  }

  // An unknown preset resets the choice, because sending the same one again would be refused
  // again. A refused field gets its format rule as the text. `USERNAME_TAKEN` is kept out of that
  // branch, since a taken name can be well formed. It gets its text from `googleErrorText` and
  // still appears at the username if the refusal names that field.
  function refuse({ code, message, field: refused }: AuthFailure) {
    if (code === 'PRESET_UNKNOWN') {
      business.startAgain();
      setRefusal({ text: t('m1.err.PRESET_UNKNOWN') });
    } else if (isField(refused) && code !== 'USERNAME_TAKEN') {
      setRefusal({ field: refused, text: pick(RULES[refused]) });
    } else {
      setRefusal({ field: isField(refused) ? refused : undefined, text: googleErrorText(code, message, locale, refused) });
    }
  }

  const name = field('shop_name', 'shop_username');
  // The field below spreads these props first and then replaces `onChangeText`, so typing "Kopi
  // Senja" stores "kopisenja". With the spread last, the raw text would be stored.
  const username = field('shop_username');
  const whole = refusalOf();
  return (
    <>
      <Txt v="muted">{fillIn(words.intro, { email: ticket.email })}</Txt>
      <AuthField
        icon="shopping-bag"
        label={words.name}
        placeholder={words.namePlaceholder}
        {...name}
        error={name.error || refusalOf('shop_name')}
        maxLength={50}
        autoCapitalize="words"
      />
      <View style={styles.username}>
        <AuthField
          {...username}
          icon="at-sign"
          label={words.username}
          onChangeText={(text) => username.onChangeText(text.toLowerCase().replace(/\s/g, ''))}
          error={username.error || refusalOf('shop_username')}
          maxLength={50}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <Txt v="small">{fillIn(words.address, { username: values.shop_username || 'tokoku', host: STOREFRONT_HOST })}</Txt>
      </View>
      <BusinessPicker {...business.picker} />
      {!!whole && <AuthNotice>{whole}</AuthNotice>}
      <AuthPrimaryButton label={googleBusy ? words.creating : words.create} loading={googleBusy} onPress={submit} />
      <View style={styles.cancel}>
        <AuthLink quiet label={words.cancel} onPress={cancelGoogleSignup} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ username: { gap: 6 }, cancel: { alignItems: 'center' } });
