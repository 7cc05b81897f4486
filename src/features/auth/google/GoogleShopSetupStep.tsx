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

const RULES = {
  shop_name: { id: 'Nama toko 2-50 karakter', en: 'Shop name must be 2 to 50 characters' },
  shop_username: {
    id: 'Huruf kecil, angka, dan tanda hubung (3-50), tidak diawali atau diakhiri tanda hubung',
    en: 'Lowercase letters, numbers and hyphens (3-50), no hyphen at the start or end',
  },
};
const isField = (name?: string): name is keyof typeof RULES => name !== undefined && name in RULES;

const isShopName = (text: string) => text.trim().length >= 2 && text.trim().length <= 50;
const isUsername = (text: string) => /^[a-z0-9][a-z0-9-]{1,48}[a-z0-9]$/.test(text) && /\D/.test(text);

/** Asks for the name, username and kind of the new shop after the first sign-in with Google. */
export function GoogleShopSetupStep({ ticket }: { ticket: GoogleSignupTicket }) {
  const t = useT();
  const pick = usePick();
  const words = pick(WORDS);
  const locale = useLocale();
  const { googleBusy, completeGoogleSignup, cancelGoogleSignup } = useAuthStore();
  const business = useBusinessChoice();
  const { values, field, validate, refuse } = useAuthForm(
    { shop_name: ticket.name, shop_username: ticket.suggestedUsername },
    ({ shop_name, shop_username }) => {
      if (!isShopName(shop_name)) return { shop_name: pick(RULES.shop_name) };
      return { shop_username: !isUsername(shop_username) && pick(RULES.shop_username) };
    },
  );
  const [failure, setFailure] = useState<string | null>(null);

  async function submit() {
    // Read the state from the store, because a second tap can arrive before this page has re-rendered.
    if (useAuthStore.getState().googleBusy) return;
    if (!validate() || !business.validate()) return;
    setFailure(null);
    const outcome = await completeGoogleSignup({ ...values, ...business.payload });
    if (!outcome.ok) return explain(outcome);
    business.tell(outcome.preset);
  }

  function explain({ code, message, field: refused }: AuthFailure) {
    const reason = googleErrorText(code, message, locale, refused);
    if (code === 'PRESET_UNKNOWN') {
      business.startAgain();
      setFailure(t('m1.err.PRESET_UNKNOWN'));
    } else if (isField(refused)) {
      refuse(refused, code === 'USERNAME_TAKEN' ? reason : pick(RULES[refused]));
    } else {
      setFailure(reason);
    }
  }

  const username = field('shop_username');
  return (
    <>
      <Txt v="muted">{fillIn(words.intro, { email: ticket.email })}</Txt>
      <AuthField
        {...field('shop_name', 'shop_username')}
        icon="shopping-bag"
        label={words.name}
        placeholder={words.namePlaceholder}
        maxLength={50}
        autoCapitalize="words"
      />
      <View style={styles.username}>
        <AuthField
          {...username}
          icon="at-sign"
          label={words.username}
          onChangeText={(text) => username.onChangeText(text.toLowerCase().replace(/\s/g, ''))}
          maxLength={50}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <Txt v="small">{fillIn(words.address, { username: values.shop_username || 'tokoku', host: STOREFRONT_HOST })}</Txt>
      </View>
      <BusinessPicker {...business.picker} />
      <AuthOutcome busy={googleBusy}>{failure}</AuthOutcome>
      <AuthPrimaryButton label={googleBusy ? words.creating : words.create} loading={googleBusy} onPress={submit} />
      <View style={styles.cancel}>
        {/* The link is disabled during the request, because it could not stop the creation of the shop. */}
        <AuthLink quiet label={words.cancel} disabled={googleBusy} onPress={cancelGoogleSignup} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ username: { gap: 6 }, cancel: { alignItems: 'center' } });
