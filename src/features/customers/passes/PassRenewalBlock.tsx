/*
 * Shows the renewal invoices of a pass and lets staff create one, cancel the open one or stop
 * auto-renewal. Renewal is a component of its own, so its hooks and its query run only for a pass
 * that isRenewable accepts. The open invoice in the loaded list decides which buttons appear.
 * Creating sends the request at once, while cancelling and stopping first open one shared
 * question, whose mode tells confirm what to send.
 */
import { StyleSheet, View } from 'react-native';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useBroughtIntoSight } from '@/kit/marks';
import { Txt } from '@/kit/Txt';
import { isSwitchedOn } from '@/lib/shop/shopModules';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/customers/passes';
import '@/texts/customers/renewals';
import type { CustomerPass } from './api';
import { DetailButtons, DetailSection } from './DetailParts';
import { reasonError } from './passForms';
import { isRenewable } from './passRules';
import { ReasonField } from './ReasonField';
import { EarlierInvoices, OpenInvoice } from './RenewalInvoices';
import { usePassRenewalsQuery, useRenewalActionMutation } from './renewalsApi';

/**
 * The two flags guard different buttons: moduleOn is needed to create an invoice, canManage to
 * cancel one or stop auto-renewal. A manager can therefore still cancel while the module is off.
 */
type Props = { pass: CustomerPass; canManage: boolean; moduleOn: boolean };

/** Creates and cancels invoices for the next period of a pass. */
export const PassRenewalBlock = (props: Props) => isRenewable(props.pass) && <Renewal {...props} />;

function Renewal({ pass, canManage, moduleOn }: Props) {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const { data: invoices = [], error, refetch } = usePassRenewalsQuery(pass.id);
  const changeRenewal = useRenewalActionMutation();
  const creation = useOneAtATime();
  const form = useCrudForm({ mode: 'cancel' as 'cancel' | 'stop', reason: '' });
  const { mode } = form.values;
  const questionRef = useBroughtIntoSight(form.modal.open, 96);
  // Joins both ways of writing, so the create button also shows as loading while a cancellation is
  // being saved.
  const busy = creation.busy || form.busy;
  // Until the list has loaded, invoices is empty and no open invoice is found, so the create
  // button may already be there.
  const openInvoice = invoices.find(({ status }) => status === 'OPEN');
  const isAuto = isSwitchedOn(pass.auto_renew);
  const canInvoice = moduleOn && !openInvoice && ['ACTIVE', 'FROZEN', 'PAST_DUE'].includes(pass.status);

  // The second function passed to then handles a failed request, so a refusal ends in a toast and
  // not in a rejected promise. The created flag in the answer tells a new invoice from one that
  // existed already.
  const makeInvoice = () =>
    creation.run(() =>
      changeRenewal({ action: 'create', customer_pass_id: pass.id }).then(
        ({ created }) => toast.success(t(created ? 'm1.rn.created' : 'm1.rn.exists')),
        (failure: Error) => toast.error(failure.message),
      ),
    );

  // The reason is trimmed before it is checked, so three spaces count as an empty reason. Stopping
  // validates the reason; cancelling sends it even if it is empty.
  function confirm() {
    const reason = form.values.reason.trim();
    if (mode === 'stop')
      return form.save(() => changeRenewal({ action: 'stop', customer_pass_id: pass.id, reason }), {
        validate: () => ({ reason: reasonError(reason, locale) }),
        successMessage: t('m1.rn.stopped'),
      });
    // The list can be read again while the question is open. If the invoice is no longer open by
    // then, there is no id to send and the question just closes.
    if (!openInvoice) return form.close();
    return form.save(() => changeRenewal({ action: 'cancel', id: openInvoice.id, reason }), {
      successMessage: t('m1.rn.canceled'),
    });
  }

  // Resets the reason, so a text typed for one question does not turn up in the other.
  const askButton = (newMode: typeof mode, icon: 'x-circle' | 'pause-circle') => (
    <Button
      size="sm"
      variant="danger"
      icon={icon}
      label={t(`m1.rn.${newMode}`)}
      onPress={() => form.open({ mode: newMode, reason: '' })}
    />
  );

  return (
    <DetailSection title={t('m1.rn.title')}>
      <Txt v="smallBold">{t(isAuto ? 'm1.rn.autoOn' : 'm1.rn.autoOff')}</Txt>
      <Txt v="small">{t('m1.rn.noAuto')}</Txt>
      {error && <RetryLine message={r18ErrorMessage(error, locale, t('m1.rn.loadFailed'))} onRetry={refetch} />}
      {openInvoice && <OpenInvoice invoice={openInvoice} />}
      <DetailButtons>
        {canInvoice && (
          <Button size="sm" variant="soft" icon="file-plus" label={t('m1.rn.create')} loading={busy} onPress={makeInvoice} />
        )}
        {canManage && openInvoice && askButton('cancel', 'x-circle')}
        {canManage && isAuto && askButton('stop', 'pause-circle')}
      </DetailButtons>
      {form.modal.open && (
        <View ref={questionRef} collapsable={false}>
          <Inset style={styles.question}>
            <Txt v="bodyBold">{t(`m1.rn.${mode}Title`)}</Txt>
            <Txt v="small">{t(`m1.rn.${mode}Body`)}</Txt>
            <ReasonField {...form.text('reason')} required={mode === 'stop'} />
            <FieldError message={form.fieldErrors.reason ? null : form.error} />
            <DetailButtons>
              <Button size="sm" variant="surface" label={t('m1.pass.cx.keep')} onPress={form.close} />
              <Button size="sm" variant="dangerSolid" label={t(`m1.rn.${mode}`)} loading={busy} onPress={confirm} />
            </DetailButtons>
          </Inset>
        </View>
      )}
      <EarlierInvoices invoices={invoices.filter(({ id }) => id !== openInvoice?.id).slice(0, 3)} />
    </DetailSection>
  );
}

const styles = StyleSheet.create({ question: { gap: 8 } });
