/*
 * Shows whether a seller is verified, along with the documents behind that state, and lets the
 * user verify the seller or withdraw the verification. The outer component loads the state and
 * passes it to `Verification` once it is there. `Verification` creates one set of document actions
 * for all blocks and renders their dialogs once. Verifying runs directly from its button, while
 * withdrawing goes through a confirmation dialog, and both use the same mutation.
 */
import { useRouter } from 'expo-router';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { Wrap } from '@/ui/Wrap';
import '@/texts/marketplace/sellerDocuments';
import { QueryCard } from '../QueryCard';
import { VerifiedBadge } from '../VerifiedBadge';
import { type SellerVerification, useSellerVerificationQuery, useVerifySellerMutation } from './api';
import { DocumentBlock } from './DocumentBlock';
import { useDocumentActions } from './useDocumentActions';

export function SellerVerificationSection({ sellerId }: { sellerId: number }) {
  const t = useT();
  const translateError = useErrorTranslator(r18ErrorMessage);
  const query = useSellerVerificationQuery(sellerId);
  // Only the error is replaced, so that the card shows a translated message. The spread keeps the
  // data and the other query fields.
  return (
    <QueryCard
      title={t('r18.ver.title')}
      subtitle={t('r18.ver.subtitle')}
      query={{ ...query, error: translateError(query.error) }}
      errorTitle={t('r18.ver.loadFailed')}
    >
      {(state) => <Verification id={sellerId} state={state} />}
    </QueryCard>
  );
}

function Verification({ id, state }: { id: number; state: SellerVerification }) {
  const t = useT();
  const { color } = useUi();
  const shopTime = useShopTime();
  const router = useRouter();
  // One shared instance means that a running review disables the review buttons of all documents,
  // and that the dialogs exist once instead of once per document.
  const actions = useDocumentActions();
  const write = useVerifySellerMutation();
  const verifying = useOneTap();
  // The form has no fields. It supplies the open, busy and error handling of the confirmation
  // dialog.
  const withdrawal = useCrudForm({});
  // The flags can arrive as a boolean, number, string or null, so they go through `isOn` and are
  // not tested directly.
  const isVerified = isOn(state.is_verified);
  const hasRules = isOn(state.has_required_documents);
  // `missing` holds keys, so the label is looked up in the rules. The key "permit" shows as "Trade
  // permit" if its rule has that label, and as "permit" if the rule or its label is missing.
  const missingLabels = state.missing.map((key) => state.required_documents.find((rule) => rule.key === key)?.label || key);

  // The seller id marks the running tap, and `verifying.busy` keeps the button in its loading
  // state.
  const verify = () => verifying.run(id, () => write({ id, action: 'verify' }), t('r18.ver.verifiedDone'));
  // Runs from the confirm button of the dialog. The button on the page only opens that dialog.
  const unverify = () =>
    withdrawal.save(() => write({ id, action: 'unverify' }), { successMessage: t('r18.ver.unverifiedDone') });

  // The rules and the verified state decide the button. With rules, a verified seller gets the
  // button to withdraw, and another seller gets the verify button, which stays disabled until the
  // back end sets `can_verify`. Without rules, neither appears, and a link to the settings takes
  // their place. The list of missing documents is hidden for a verified seller.
  return (
    <>
      <Wrap>
        {isVerified ? <VerifiedBadge /> : <StatusChip label={t('r18.ver.notVerified')} />}
        {!!state.verified_at && <Txt v="small">{shopTime(state.verified_at)}</Txt>}
      </Wrap>
      {isOn(state.verification_stale) && (
        <Txt v="small" color={color.warning}>
          {t('r18.ver.stale')}
        </Txt>
      )}
      {state.documents.length === 0 && <Txt v="small">{t(hasRules ? 'r18.ver.noDocs' : 'r18.ver.noConfig')}</Txt>}
      {state.documents.map((document) => (
        <DocumentBlock key={document.id} document={document} actions={actions} />
      ))}
      {missingLabels.length > 0 && !isVerified && (
        <Txt v="small" color={color.warning}>
          {t('r18.ver.missing', { list: missingLabels.join(', ') })}
        </Txt>
      )}
      {hasRules && isVerified && <Button variant="danger" label={t('r18.ver.unverify')} onPress={() => withdrawal.open()} />}
      {hasRules && !isVerified && (
        <Button
          label={t('r18.ver.verify')}
          disabled={!isOn(state.can_verify)}
          loading={verifying.busy.length > 0 || withdrawal.busy}
          onPress={verify}
        />
      )}
      {!hasRules && (
        <>
          <Txt v="small">{t('r18.ver.setDocs')}</Txt>
          <Button variant="soft" label={t('r18.ver.openSettings')} onPress={() => router.push('/shop-profile')} />
        </>
      )}

      {actions.sheets}
      <CrudModal
        {...withdrawal.modal}
        title={t('r18.ver.unverifyTitle')}
        description={t('r18.ver.unverifyBody')}
        confirmLabel={t('r18.ver.unverifyConfirm')}
        danger
        onConfirm={unverify}
      />
    </>
  );
}
