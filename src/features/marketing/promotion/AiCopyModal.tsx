import { useState } from 'react';
import { intOrNull } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import { useGenerateMarketingCopyMutation } from '../api';
import { LabelledValue, Note, ScrolledIntoView, SmallButton, TargetField } from '../CardContent';
import { CHANNEL_OPTIONS } from '../copy/channels';
import { LANGUAGE_OPTIONS, TONE_OPTIONS } from '../copy/tones';
import type { MarketingCopy } from '../records';
import { useShareText } from '../useShareText';
import { channelsOf } from './campaigns/campaignRules';
import { type SheetProps, useMarketingPage } from './marketingPage';
import { useWriteWithToast } from './useWriteWithToast';

/** Lets the AI of the back end write the text of a post. The text is saved only if the user adds it to the post log. */
export function AiCopyModal({ subject: campaign, modal }: SheetProps<'copy'>) {
  const { openSheet } = useMarketingPage();
  const shareCopyText = useShareText();
  const generate = useGenerateMarketingCopyMutation();
  const { saveWithToast, busy } = useWriteWithToast();
  const [copy, setCopy] = useState<MarketingCopy | null>();
  const form = useCrudForm({
    channel: channelsOf(campaign)?.[0] || 'instagram',
    tone: 'friendly',
    language: 'id',
    product: campaign.name ?? '',
    promo: campaign.objective ?? '',
    shop: '',
    price: '',
    target: '',
    description: campaign.notes ?? '',
  });
  const { channel, tone, language, product, promo, shop, price, target, description } = form.values;
  const hashtags = copy?.hashtags?.join(' ');

  function generateCopy() {
    const names = { product_name: product.trim(), promo_label: promo.trim(), shop_name: shop.trim() };
    if (!Object.values(names).some(Boolean)) return;
    const offer = { description: description.trim(), target_url: target.trim(), price: intOrNull(price) };
    const ask = () => generate({ channel, tone, language, ...names, ...offer }).then(setCopy);
    return saveWithToast(ask, 'Copy generated', 'Unable to generate marketing copy');
  }

  function createLink() {
    modal.onClose();
    openSheet('createLink', {
      campaign,
      values: { target_url: target.trim(), channel, medium: channel === 'whatsapp' ? 'chat' : 'organic' },
    });
  }

  return (
    <CrudModal
      {...modal}
      title="AI Copy Generator"
      description={`Generate social copy for ${campaign.name || 'this campaign'}.`}
      confirmLabel="Generate Copy"
      isSaving={busy}
      onConfirm={generateCopy}
    >
      <FieldRow>
        <CrudSelectField {...form.pick('channel')} label="Channel" options={CHANNEL_OPTIONS} />
        <CrudSelectField {...form.pick('tone')} label="Tone" options={TONE_OPTIONS} />
      </FieldRow>
      <CrudSelectField {...form.pick('language')} label="Language" options={LANGUAGE_OPTIONS} />
      <CrudTextField {...form.text('product')} label="Product Name" placeholder="Silk scarf collection" />
      <CrudTextField {...form.text('promo')} label="Promo Label" placeholder="Weekend launch promo" />
      <FieldRow>
        <CrudTextField {...form.text('shop')} label="Shop Name" placeholder="Your shop name" />
        <MoneyField {...form.pick('price')} label="Price" placeholder="149000" />
      </FieldRow>
      <TargetField {...form.text('target')} />
      <CrudTextField
        {...form.text('description')}
        label="Description"
        multiline
        placeholder="Highlight the product, offer, and ideal customer in 1-3 lines."
      />
      {copy && (
        <ScrolledIntoView key={copy.caption}>
          <Inset style={{ gap: 12 }}>
            {!!copy.headline && <LabelledValue label="Headline">{copy.headline}</LabelledValue>}
            {!!copy.caption && <LabelledValue label="Caption">{copy.caption}</LabelledValue>}
            {!!copy.cta && <LabelledValue label="CTA">{copy.cta}</LabelledValue>}
            {!!hashtags && <LabelledValue label="Hashtags">{hashtags}</LabelledValue>}
            {!!copy.channel_hint && (
              <LabelledValue label="Posting Hint">
                <Note>{copy.channel_hint}</Note>
              </LabelledValue>
            )}
            <Wrap>
              <SmallButton label="Share Caption" onPress={() => shareCopyText(copy.caption)} />
              <SmallButton label="Share Hashtags" onPress={() => shareCopyText(hashtags)} />
              <SmallButton
                label="Save To History"
                onPress={() => openSheet('postLog', { ...copy, channel, campaign_id: campaign.id })}
              />
              <SmallButton label="Create Link From Copy" onPress={createLink} />
            </Wrap>
          </Inset>
        </ScrolledIntoView>
      )}
    </CrudModal>
  );
}
