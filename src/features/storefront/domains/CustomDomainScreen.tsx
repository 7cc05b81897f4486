import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { FormButton } from '@/ui/crud/PageActions';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { type Feedback, FeedbackBanner } from '@/ui/FeedbackBanner';
import { CrudFormSection } from '@/ui/fields/CrudField';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { useAddDomainMutation, useCustomDomainsQuery } from './api';
import { DomainCard, DomainCardSkeleton } from './DomainCard';

export function CustomDomainScreen() {
  const { data: domains, dataUpdatedAt, error, isPending, refetch } = useCustomDomainsQuery();
  return (
    <DashboardFrame>
      <Txt v="muted">Point your own domain to your Korvanta storefront.</Txt>
      {isPending && <DomainCardSkeleton />}
      {!domains && error && <ErrorState title="Unable to load domains" description={error.message} onRetry={() => refetch()} />}
      {domains?.length === 0 && <AddDomain />}
      {domains?.map((domain) => (
        <FadeInContent key={domain.id}>
          <DomainCard domain={domain} now={dataUpdatedAt} />
        </FadeInContent>
      ))}
    </DashboardFrame>
  );
}

function AddDomain() {
  const [text, setText] = useState('');
  const [refusal, setRefusal] = useState<Feedback | null>(null);
  const add = useAddDomainMutation();
  const { busy, run } = useOneAtATime();

  async function handleAdd() {
    setRefusal(null);
    await add(text.trim()).then(
      () => setText(''),
      (error) => setRefusal({ tone: 'error', message: failureText(error, 'Unable to add domain') }),
    );
  }

  return (
    <>
      <FeedbackBanner feedback={refusal} />
      <CrudFormSection title="Add domain" description="No domains yet. Add one to get started.">
        <Input
          value={text}
          onChangeText={setText}
          accessibilityLabel="Domain"
          placeholder="shop.example.com"
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
        />
        <FormButton label={busy ? 'Adding…' : 'Add'} disabled={!text.trim() || busy} onPress={() => run(handleAdd)} />
      </CrudFormSection>
    </>
  );
}
