import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { buildWhatsAppLink, isValidPhone, normalizePhone } from '@/lib/links/phone';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField } from '@/ui/fields/NumberField';
import { useToast } from '@/ui/toast/ToastProvider';
import { Wrap } from '@/ui/Wrap';
import { AddressBox, SmallButton } from '../CardContent';
import { generateCaption } from '../copy/captions';
import { useCampaignField } from '../useCampaignField';
import { useShareText } from '../useShareText';

type Props = {
  open: boolean;
  defaultShopName?: string;
  onClose: () => void;
  onShowQr?: (url: string, title: string, hint: string) => void;
  /** Saves the link. If this fails, shows an error message and rejects. */
  onCreateTrackedLink?: (campaignId: number, url: string) => Promise<unknown>;
};

/** Builds a link that opens a WhatsApp chat with a prepared message. The fields keep their text when the sheet closes. */
export function WhatsAppLinkModal({ open, defaultShopName, onClose, onShowQr, onCreateTrackedLink }: Props) {
  const toast = useToast();
  const share = useShareText('WhatsApp link shared', 'Unable to share link');
  const saving = useOneAtATime();
  const form = useCrudForm({ phone: '', message: '', productName: '', promoLabel: '', price: '' });
  const { phone, message, productName, promoLabel, price } = form.values;
  const { campaignId, campaignField } = useCampaignField('Save as tracked link (optional)', "Don't track");
  const link = isValidPhone(phone) ? buildWhatsAppLink(phone, message) : '';

  const buildMessage = () =>
    form.set({
      message: generateCaption({ productName, promoLabel, price, shopName: defaultShopName, channel: 'whatsapp' }).caption,
    });

  function confirm() {
    if (!onCreateTrackedLink || !link || !campaignId) return onClose();
    const finishSave = () => {
      toast.success('Tracked WhatsApp link created');
      onClose();
    };
    return saving.run(() => onCreateTrackedLink(campaignId, link).then(finishSave, () => {}));
  }

  function showQr() {
    onClose();
    onShowQr?.(link, 'WhatsApp Link QR', productName || 'whatsapp');
  }

  return (
    <CrudModal
      open={open}
      title="WhatsApp Link"
      description="Generate a click-to-chat link with a ready-to-send message — the fastest channel for Indonesian buyers."
      confirmLabel="Save Tracked Link"
      isSaving={saving.busy}
      onConfirm={confirm}
      onClose={onClose}
    >
      <CrudTextField
        {...form.text('phone')}
        label="WhatsApp Number"
        keyboardType="phone-pad"
        placeholder="0812-3456-7890"
        helperText={phone && (link ? `Sends to +${normalizePhone(phone)}` : 'Enter a valid phone number')}
      />
      <CrudTextField
        {...form.text('message')}
        label="Pre-filled Message"
        multiline
        placeholder="Halo, saya tertarik dengan produk…"
      />
      <CrudTextField {...form.text('productName')} label="Product" placeholder="Kaos Polos" />
      <FieldRow>
        <CrudTextField {...form.text('promoLabel')} label="Promo" placeholder="Diskon 30%" />
        <MoneyField {...form.pick('price')} label="Price" placeholder="99000" />
      </FieldRow>
      <SmallButton size="md" label="Build Message" onPress={buildMessage} />
      {!!link && <AddressBox url={link} lines={3} />}
      {onCreateTrackedLink && campaignField}
      <Wrap>
        {onShowQr && <SmallButton label="QR Code" disabled={!link} onPress={showQr} />}
        <SmallButton label="Share Link" disabled={!link} onPress={() => share(link)} />
      </Wrap>
    </CrudModal>
  );
}
