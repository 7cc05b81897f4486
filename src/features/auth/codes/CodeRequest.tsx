/*
 * Runs a page in two steps: a form sends an e-mail address with the given `request`, and after a
 * success the given `Flow` takes the place of the form. The steps are linked by `sentTo`: while it
 * is empty the form shows, and an address in it shows the flow. The caller supplies the texts, the
 * request and the flow, so one component serves several pages.
 */
import { useRouter } from 'expo-router';
import { type ComponentType, useState } from 'react';
import type { AuthReply } from '@/core/session/authCalls';
import { isEmail } from '@/lib/text/validation';
import { AuthOutcome, AuthPrimaryButton, AuthQuestion } from '../AuthControls';
import { EmailField } from '../AuthField';
import { AuthShell } from '../AuthShell';
import { useAuthForm } from '../useAuthForm';
import { useAuthRequest } from '../useAuthRequest';
import type { CodeFlowProps } from './CodeFlows';

type Props = {
  texts: Record<'title' | 'subtitle' | 'send' | 'sending' | 'question' | 'signIn' | 'refused', string>;
  illustration: 'chat' | 'lock';
  /** Sends an e-mail with a code to this address. */
  request: (email: string) => Promise<AuthReply>;
  /** The step in which the user enters the code. */
  Flow: ComponentType<CodeFlowProps>;
};

/** Asks for the e-mail address of an account, and then for the code that was sent there. */
export function CodeRequest({ texts, illustration, request, Flow }: Props) {
  const router = useRouter();
  const [sentTo, setSentTo] = useState('');
  const { busy, failure, send } = useAuthRequest();
  // The check gives `false` for a good address and the error text for a bad one.
  const { values, field, validate } = useAuthForm({ email: '' }, ({ email }) => ({ email: !isEmail(email) && 'Invalid email' }));

  async function submit() {
    // A bad address ends here without a request, because `&&` skips `send`. The address is stored
    // only if `send` reports success, so a refusal leaves the user on the form.
    if (validate() && (await send(() => request(values.email), texts.refused))) setSentTo(values.email);
  }

  // This return must stay below all the hooks, which React needs in the same order in both steps.
  if (sentTo) return <Flow email={sentTo} onResend={() => request(sentTo)} onChangeEmail={() => setSentTo('')} />;
  return (
    <AuthShell
      back
      illustration={illustration}
      title={texts.title}
      subtitle={texts.subtitle}
      footer={<AuthQuestion question={texts.question} label={texts.signIn} onPress={() => router.dismissTo('/login')} />}
    >
      <EmailField {...field('email')} placeholder="owner@kopisenja.com" returnKeyType="send" onSubmitEditing={submit} />
      <AuthOutcome busy={busy}>{failure}</AuthOutcome>
      <AuthPrimaryButton label={busy ? texts.sending : texts.send} loading={busy} onPress={submit} />
    </AuthShell>
  );
}
