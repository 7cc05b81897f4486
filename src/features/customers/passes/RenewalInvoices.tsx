/*
 * Shows the renewal invoices of a pass: the open one with buttons to pass on its payment link, and
 * the earlier ones as plain lines. Both use the same status chip and the same invoiceLine text.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { copyToClipboard } from '@/platform/files/clipboard';
import { copyText } from '@/platform/files/share';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/customers/renewals';
import { DetailButtons, DetailLine } from './DetailParts';
import { invoiceLine } from './passTexts';
import type { PassRenewal } from './renewalsApi';

const TONES: Partial<Record<string, StatusTone>> = { OPEN: 'warning', PAID: 'success', CANCELED: 'danger' };

function InvoiceStatus({ status }: { status: string }) {
  const t = useT();
  // The raw status stands in if t returns an empty text. A status missing from TONES gets no tone.
  return <StatusChip label={t(`m1.rn.status.${status}`) || status} tone={TONES[status]} />;
}

/** The unpaid invoice, with buttons to send the customer the link for the payment. */
export function OpenInvoice({ invoice }: { invoice: PassRenewal }) {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  // Without a payment link this is empty and the buttons are not rendered, so no message without a
  // link can be shared.
  const url = invoice.pay_url ?? '';
  const share = () => copyText(t('m1.rn.shareText', { url }));
  // Copies the bare link and then also shares the whole message. If copying returns false, the
  // toast is skipped but sharing still happens.
  async function copy() {
    if (await copyToClipboard(url)) toast.success(t('m1.rn.copied'));
    await share();
  }
  return (
    <>
      <DetailLine text={t('m1.rn.open')} bold>
        <InvoiceStatus status={invoice.status} />
      </DetailLine>
      <Txt v="small">{invoiceLine(invoice, locale)}</Txt>
      {!!url && (
        <DetailButtons>
          <Button size="sm" variant="soft" icon="copy" label={t('m1.rn.copyLink')} onPress={copy} />
          <Button size="sm" variant="soft" icon="share-2" label="WhatsApp" onPress={share} />
        </DetailButtons>
      )}
    </>
  );
}

export function EarlierInvoices({ invoices }: { invoices: PassRenewal[] }) {
  const t = useT();
  const locale = useLocale();
  // Keeps the heading from standing above an empty list, so the caller can pass its filtered
  // invoices without checking them.
  if (invoices.length === 0) return null;
  return (
    <>
      <Txt v="smallBold">{t('m1.rn.history')}</Txt>
      {invoices.map((invoice) => (
        <DetailLine key={invoice.id} text={invoiceLine(invoice, locale)}>
          <InvoiceStatus status={invoice.status} />
        </DetailLine>
      ))}
    </>
  );
}
