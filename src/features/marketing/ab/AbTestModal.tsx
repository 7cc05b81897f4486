import { useMemo, useRef, useState } from 'react';
import { useWrite } from '@/core/api/useWrite';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Input } from '@/kit/Input';
import { capitalised } from '@/lib/text/capitalised';
import type { AppLocale } from '@/lib/texts';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import { Wrap } from '@/ui/Wrap';
import { columnStyle, Note, TargetField } from '../CardContent';
import { generateVariants, type Variant } from '../copy/captions';
import { CHANNEL_OPTIONS } from '../copy/channels';
import { LANGUAGE_OPTIONS } from '../copy/tones';
import { useCampaignField } from '../useCampaignField';
import { createTest, type FinishedWrites } from './abTests';

const VARIANT_COUNTS = [
  { value: 2, label: '2 (A/B)' },
  { value: 3, label: '3 (A/B/C)' },
];

const EMPTY_FORM = {
  url: '',
  channel: 'instagram',
  language: 'id' as AppLocale,
  price: '',
  count: 2,
  productName: '',
  promoLabel: '',
};

type Props = {
  open: boolean;
  defaultShopName?: string;
  onClose: () => void;
  onCreated?: () => void;
};

/** The fields keep their text when the sheet closes. */
export function AbTestModal({ open, defaultShopName: shopName, onClose, onCreated }: Props) {
  const toast = useToast();
  const saving = useOneAtATime();
  const create = useWrite(createTest, []);
  const finishedWrites = useRef<FinishedWrites>(new Map());
  const { campaignId, campaignField } = useCampaignField('Campaign', 'Choose a campaign');
  const form = useCrudForm(EMPTY_FORM);
  const { url, channel, language, price, count, productName, promoLabel } = form.values;

  const generated = useMemo(
    () =>
      productName.trim() || promoLabel.trim()
        ? generateVariants({ productName, promoLabel, shopName, price, channel, language, url }, count)
        : [],
    [productName, promoLabel, shopName, price, channel, language, url, count],
  );
  // The user's edits of the generated captions. New generated captions discard the edits.
  const [edited, setEdited] = useState<{ source: Variant[]; variants: Variant[] }>();
  const variants = edited?.source === generated ? edited.variants : generated;
  const edit = (label: string, caption: string) =>
    setEdited({
      source: generated,
      variants: variants.map((variant) => (variant.label === label ? { ...variant, caption } : variant)),
    });

  function close() {
    // Forget the links of a failed try, because the user may delete them on the page.
    finishedWrites.current = new Map();
    onClose();
  }

  function confirm() {
    if (!campaignId) return toast.error('Choose a campaign for this test');
    if (!url.trim()) return toast.error('Target URL is required — each variant needs a tracked link');
    if (variants.length === 0) return toast.error('Add a product name or promo label');
    return saving.run(async () => {
      try {
        await create(campaignId, url.trim(), channel, variants, finishedWrites.current);
      } catch (error) {
        // Re-read the lists, because the back end may have stored the links and drafts of the first variants.
        onCreated?.();
        return toast.error(failureText(error, 'Unable to create A/B test'));
      }
      toast.success(`A/B test created with ${variants.length} variants`);
      onCreated?.();
      close();
    });
  }

  return (
    <CrudModal
      open={open}
      title="A/B Copy Test"
      description="Test copy angles for one campaign — each variant gets its own tracked link so you can see which wins."
      confirmLabel={`Create Test (${variants.length} variants)`}
      isSaving={saving.busy}
      onConfirm={confirm}
      onClose={close}
    >
      {campaignField}
      <TargetField {...form.text('url')} />
      <CrudSelectField {...form.pick('channel')} label="Channel" options={CHANNEL_OPTIONS} />
      <CrudSelectField {...form.pick('language')} label="Language" options={LANGUAGE_OPTIONS} />
      <FieldRow>
        <MoneyField {...form.pick('price')} label="Price" placeholder="99000" />
        <CrudSelectField {...form.pick('count')} label="Variants" options={VARIANT_COUNTS} />
      </FieldRow>
      <CrudTextField {...form.text('productName')} label="Product Name" placeholder="Kaos Polos Premium" />
      <CrudTextField {...form.text('promoLabel')} label="Promo Label" placeholder="Diskon 30%" />
      {variants.length === 0 && <Note>Add a product name or promo label to generate variants.</Note>}
      {variants.map(({ label, tone, caption }) => (
        <Inset key={label} style={columnStyle}>
          <Wrap>
            <StatusChip label={`Variant ${label}`} tone="lavender" />
            <Note>{`${capitalised(tone)} tone`}</Note>
          </Wrap>
          <Input multiline accessibilityLabel={`Caption ${label}`} value={caption} onChangeText={(text) => edit(label, text)} />
        </Inset>
      ))}
    </CrudModal>
  );
}
