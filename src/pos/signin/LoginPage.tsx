import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Field, Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import apiRoot from '@/pos/data/apiRoot';
import { posFetch } from '@/pos/data/request';
import type { PosSession } from '@/pos/data/stores';
import type { RootStackParams } from '@/pos/root/stackRoutes';
import { completeLogin } from './completeLogin';

const SIX_DAYS = 6 * 86_400_000;

/** Where staff sign in at a till that runs alone. */
export function LoginPage() {
  const { params = {} } = useRoute<RouteProp<RootStackParams, 'LoginPage'>>();
  const { color } = useUi();
  const [shop, setShop] = useState(params.shop_username ?? '');
  const [staff, setStaff] = useState(params.staff_username ?? params.shop_username ?? '');
  const [password, setPassword] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');

  const signIn = () => {
    if (busy) return;
    if (!shop || !staff || !password) return setError('Fill in the shop username, staff username and password.');
    setBusy(true);
    setError('');
    posFetch<PosSession>({
      method: 'post',
      url: `${apiRoot.API_URL}api/pos/staff/login`,
      body: { shop_username: shop.trim(), staff_username: staff.trim(), password },
      callback: (session, reply, failure) => {
        setBusy(false);
        if (reply?.status && session) completeLogin(session, new Date(Date.now() + SIX_DAYS));
        else setError(PosAlerts.apiErrorMessage(reply, failure));
      },
    });
  };

  const typed = { autoCapitalize: 'none', autoCorrect: false, editable: !busy } as const;
  return (
    <Screen contentStyle={styles.page}>
      <View style={styles.form}>
        <Txt v="title" accessibilityRole="header">
          Sign in
        </Txt>
        <Txt v="small" style={styles.hint}>
          Use your staff account for this shop.
        </Txt>
        <Field label="Shop username">
          <Input value={shop} onChangeText={setShop} placeholder="your-shop" {...typed} />
        </Field>
        <Field label="Staff username">
          <Input value={staff} onChangeText={setStaff} placeholder="cashier-01" autoComplete="username" {...typed} />
        </Field>
        <Field label="Password">
          <Input
            value={password}
            onChangeText={setPassword}
            secureTextEntry
            autoComplete="current-password"
            returnKeyType="go"
            onSubmitEditing={signIn}
            {...typed}
          />
        </Field>
        {!!error && (
          <Txt v="smallBold" color={color.danger} accessibilityLiveRegion="polite" style={styles.error}>
            {error}
          </Txt>
        )}
        <Button size="lg" block label="Sign in" iconRight="arrow-right" loading={busy} onPress={signIn} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', paddingVertical: 20 },
  form: { width: '100%', maxWidth: 440, alignSelf: 'center' },
  hint: { marginTop: 2, marginBottom: 16 },
  error: { marginBottom: 14 },
});
