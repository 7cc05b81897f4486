import { Chip } from '@/kit/Chip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { MomentField } from '@/ui/fields/TimeFields';
import { Wrap } from '@/ui/Wrap';
import { campaignRecord } from '../../api';
import { CHANNEL_OPTIONS } from '../../copy/channels';
import type { SheetProps } from '../marketingPage';
import { useWriteWithToast } from '../useWriteWithToast';
import { CAMPAIGN_STATUS_OPTIONS, copyCampaign } from './campaignRules';

const options = (labels: Record<string, string>) => Object.entries(labels).map(([value, label]) => ({ value, label }));

const OBJECTIVES = options({ traffic: 'Traffic', sales: 'Sales', awareness: 'Awareness', engagement: 'Engagement' });
const TARGETS = options({
  product: 'Product',
  coupon: 'Coupon',
  flash_sale: 'Flash Sale',
  shop_page: 'Shop Page',
  blog: 'Blog',
  catalog: 'Catalog',
});
const CTAS = options({
  shop_now: 'Shop Now',
  order_now: 'Order Now',
  chat_us: 'Chat Us',
  claim_promo: 'Claim Promo',
  learn_more: 'Learn More',
});
const CURRENCIES = options({ IDR: 'IDR', USD: 'USD' });

export function CampaignForm({ subject: { campaign, duplicate }, modal }: SheetProps<'campaignForm'>) {
  const form = useRecordForm(campaignRecord, {
    row: campaign && duplicate ? copyCampaign(campaign) : campaign,
    isOpen: modal.open,
  });
  const { saveWithToast, showError, busy, maybeSaved } = useWriteWithToast();
  const { isNew } = form;
  const { name, channels } = form.values;

  const toggle = (channel: string) =>
    form.set({ channels: channels.includes(channel) ? channels.filter((one) => one !== channel) : [...channels, channel] });

  async function saveCampaign() {
    if (!name.trim()) return showError('Campaign name is required');
    if (channels.length === 0) return showError('Select at least one channel');
    const saved = isNew
      ? await saveWithToast(form.write, 'Campaign created', 'Unable to create campaign')
      : await saveWithToast(form.write, 'Campaign updated', 'Unable to update campaign');
    if (saved) modal.onClose();
  }

  return (
    <CrudModal
      {...modal}
      title={isNew ? 'Create Campaign' : 'Edit Campaign'}
      description="Create a trackable outbound campaign for a product, promo, or shop surface."
      confirmLabel={isNew ? 'Create Campaign' : 'Save Changes'}
      isSaving={busy}
      errorMessage={maybeSaved}
      onConfirm={saveCampaign}
    >
      <CrudTextField {...form.text('name')} label="Campaign Name" placeholder="Weekend promo launch" required />
      <FieldRow>
        <CrudSelectField {...form.pick('objective')} label="Objective" options={OBJECTIVES} />
        <CrudSelectField {...form.pick('status')} label="Status" options={CAMPAIGN_STATUS_OPTIONS} />
      </FieldRow>
      <CrudSelectField {...form.pick('targetType')} label="Target Type" options={TARGETS} />
      <CrudTextField
        {...form.text('targetId')}
        label="Target ID"
        keyboardType="number-pad"
        placeholder="123"
        helperText="Optional internal record id such as product, coupon, or flash sale id."
      />
      <CrudSelectField {...form.pick('cta')} label="CTA" options={CTAS} />
      <CrudField label="Channels" error={form.fieldErrors.channels} required>
        <Wrap>
          {CHANNEL_OPTIONS.map(({ value, label }) => (
            <Chip key={value} label={label} active={channels.includes(value)} onPress={() => toggle(value)} />
          ))}
        </Wrap>
      </CrudField>
      <MomentField
        {...form.pick('start')}
        between="T"
        label="Start Date"
        placeholder="2026-09-05T10:00"
        helperText="Example: 2026-09-05T10:00"
      />
      <MomentField
        {...form.pick('end')}
        between="T"
        label="End Date"
        placeholder="2026-09-12T23:59"
        helperText="Example: 2026-09-12T23:59"
      />
      <FieldRow>
        <NumberField {...form.pick('daily')} label="Daily Budget" placeholder="100000" maxDigits={15} />
        <NumberField {...form.pick('total')} label="Total Budget" placeholder="3000000" maxDigits={15} />
      </FieldRow>
      <FieldRow>
        <NumberField {...form.pick('spent')} label="Spent So Far" placeholder="0" maxDigits={15} />
        <CrudSelectField {...form.pick('currency')} label="Currency" options={CURRENCIES} />
      </FieldRow>
      <CrudTextField
        {...form.text('notes')}
        label="Notes"
        multiline
        placeholder="Instagram reel + WhatsApp blast for weekend promo"
      />
    </CrudModal>
  );
}
