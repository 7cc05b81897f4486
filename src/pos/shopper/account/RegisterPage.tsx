/*
 * Registers a new customer with the shop. The submit function checks the fields, posts them, and
 * then reports in one of two ways: an alert if a check fails or no usable answer arrives, or a
 * sheet with the outcome if the server answered. From the sheet, a success leads on to the login
 * page and a refusal just closes. `useOneAtATime` runs the submit and supplies the `busy` flag for
 * the page's loader.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Field, Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { PosAlerts } from '@/pos/data/alerts';
import { store } from '@/pos/data/api';
import { builtInAddress } from '@/pos/data/apiRoot';
import { posRequest } from '@/pos/data/request';
import { shopUsername } from '@/pos/data/shopperSession';
import { Sheet } from '@/pos/kit/Sheet';
import { useTranslate } from '@/pos/language/useTranslate';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { InfoSummary } from '../InfoSummary';
import { ShopperPage } from '../ShopperPage';
import { readResponseBody } from './AccountForm';
import { PasswordField } from './PasswordField';
import { useFields } from './useFields';

/**
 * Apart from `confirmation`, these names are the ones sent in the request body, so renaming one
 * changes the request.
 */
const EMPTY = { customer_name: '', customer_username: '', customer_email: '', password: '', confirmation: '' };

/** Creates an account in the shop's online store. The shopper is not signed in afterwards. */
export function RegisterPage() {
  const t = useTranslate();
  const push = usePushPage();
  const { values, setValues, field } = useFields(EMPTY);
  const { busy, run } = useOneAtATime();
  const [result, setResult] = useState({ open: false, done: false, text: '' });
  // Changes only `open`, so the sheet keeps its title, text and button while it goes away.
  const close = () => setResult({ ...result, open: false });

  async function submitRegister() {
    const { confirmation, ...body } = values;
    // `confirmation` is already split off here. If it is the only empty field, the next check
    // catches it, because the password is then known not to be empty.
    if (Object.values(body).includes('')) return PosAlerts.info('fullname/email/username/password is empty');
    if (body.password !== confirmation) return PosAlerts.info('password and confirm password is not match');
    const response = await posRequest({
      method: 'post',
      url: `${builtInAddress()}${store({ shop_username: shopUsername() })}/register`,
      body,
    });
    const responseBody = readResponseBody(response);
    // No body, or one without any keys, holds nothing to show in the sheet. The alert is made from
    // the request's error instead, and the return leaves the fields filled for another try.
    if (!responseBody || Object.keys(responseBody).length === 0)
      return PosAlerts.error(PosAlerts.apiErrorMessage(null, response.error));
    // Only the boolean `true` counts as success; a 1 or the text "true" would open the sheet as
    // "Failed".
    const done = responseBody.status === true;
    // Reads the address from `body`, which was copied from the fields at submit and is not
    // affected when they are cleared below.
    const verifyText = formatTemplate(t("Please check your inbox '{email}' to verify your account"), {
      email: body.customer_email,
    });
    setResult({ open: true, done, text: done ? verifyText : (responseBody.message ?? '') });
    // Reached after every answer with content, so a refusal empties the form as well.
    setValues(EMPTY);
  }

  function signIn() {
    // Closed before the push, so the sheet is not still open if the shopper comes back to this
    // page.
    close();
    push('LoginPage');
  }

  return (
    <ShopperPage maxWidth={420} busy={busy}>
      <InfoSummary width={250} height={80} />
      <Card>
        <Txt v="title" accessibilityRole="header" style={styles.centred}>
          Register
        </Txt>
        <Txt v="muted" style={[styles.centred, styles.welcome]}>
          Welcome
        </Txt>
        <Field label="Full Name">
          <Input {...field('customer_name')} placeholder="fullname" />
        </Field>
        <Field label="Username">
          <Input {...field('customer_username')} placeholder="username" autoCapitalize="none" autoCorrect={false} />
        </Field>
        <Field label="Email">
          <Input {...field('customer_email')} placeholder="email" autoCapitalize="none" keyboardType="email-address" />
        </Field>
        <PasswordField {...field('password')} label="Password" placeholder="password" />
        <PasswordField {...field('confirmation')} label="Confirm Password" placeholder="confirm password" />
        <Button size="lg" block label="Register" onPress={() => run(submitRegister)} />
        <Button block variant="ghost" label="Already Have an Account?" onPress={() => push('LoginPage')} style={styles.known} />
      </Card>
      <Sheet
        visible={result.open}
        title={result.done ? 'Success' : 'Failed'}
        maxWidth={400}
        onClose={close}
        footer={
          result.done ? (
            <Button size="lg" block label="Login" onPress={signIn} />
          ) : (
            <Button size="lg" block variant="surface" label="Close" onPress={close} />
          )
        }
      >
        <Txt>{result.text}</Txt>
      </Sheet>
    </ShopperPage>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' }, welcome: { marginBottom: 14 }, known: { marginTop: 6 } });
