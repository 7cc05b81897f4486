/*
 * Changes the shopper's password after asking for the current one and, twice, for the new one.
 * `AccountForm` runs the submit function and shows the message in whatever it returns, so a local
 * check and the server's answer reach the user in the same way.
 */
import { Fragment, useState } from 'react';
import { changePasswordCustomer } from '@/pos/checkout/checkoutRequests';
import { asPromise } from '@/pos/data/request';
import { shopperContext } from '@/pos/data/shopperSession';
import { AccountForm, readResponseBody } from './AccountForm';
import { PasswordField } from './PasswordField';
import { useFields } from './useFields';

const EMPTY = { old_password: '', password: '', confirmation: '' };

export function ChangePasswordPage() {
  const { values, setValues, field } = useFields(EMPTY);
  // The `key` of the fields. After a request, the fields hide passwords again, even if the user has made them visible.
  const [tries, setTries] = useState(0);

  async function fetchChangePassword() {
    const { confirmation, ...body } = values;
    // Returning here skips the request and the clearing below, so the typed passwords stay for
    // correction. `confirmation` is needed only for this comparison and is not sent.
    if (body.password !== confirmation) return { status: false, message: 'new password and confirm password does not match' };
    const result = await asPromise((done) => changePasswordCustomer(done, shopperContext(), body));
    // Clears the fields after a refusal too, not just after a success.
    setValues(EMPTY);
    setTries(tries + 1);
    return readResponseBody(result);
  }

  return (
    <AccountForm title="Change Password" submit={fetchChangePassword}>
      <Fragment key={tries}>
        <PasswordField {...field('old_password')} label="Current Password" placeholder="current password" />
        <PasswordField {...field('password')} label="New Password" placeholder="new password" />
        <PasswordField {...field('confirmation')} label="Confirm New Password" placeholder="confirm new password" />
      </Fragment>
    </AccountForm>
  );
}
