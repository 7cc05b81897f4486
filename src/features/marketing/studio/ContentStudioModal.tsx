import type { AppLocale } from '@/lib/texts';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Note, TargetField } from '../CardContent';
import { CHANNEL_OPTIONS } from '../copy/channels';
import { LANGUAGE_OPTIONS, TONE_OPTIONS } from '../copy/tones';
import type { CopyToolProps } from './postCopy';
import { StudioOutput } from './StudioOutput';
import { useStudio } from './useStudio';

/**
 * Writes a post from facts about an offer. `onSaveToHistory` opens the form that saves the post. Typed text stays when the sheet
 * closes.
 */
export function ContentStudioModal({ open, defaultShopName, onClose, onSaveToHistory }: CopyToolProps) {
  const studio = useStudio(defaultShopName);
  const { facts, changeFacts, copy, hasSubject } = studio;
  // The AI writes about the facts that were sent. So an edit, such as a new price, would be missing in its text.
  const textProps = (name: keyof typeof facts) => ({
    value: facts[name],
    editable: !studio.enhancing,
    onChangeText: (typed: string) => changeFacts({ [name]: typed }),
  });

  function save() {
    if (hasSubject && copy.caption.trim()) onSaveToHistory?.({ channel: facts.channel, ...copy });
    onClose();
  }

  return (
    <CrudModal
      open={open}
      title="Content Studio"
      description="Draft channel-ready captions, hashtags, and creator briefs instantly, then enhance the copy with AI if needed."
      confirmLabel="Save To History"
      onConfirm={save}
      onClose={onClose}
    >
      <FieldRow>
        <CrudSelectField
          label="Channel"
          options={CHANNEL_OPTIONS}
          value={facts.channel}
          disabled={studio.enhancing}
          onChange={(channel: string) => changeFacts({ channel })}
        />
        <CrudSelectField<string>
          label="Tone"
          options={TONE_OPTIONS}
          value={facts.tone}
          disabled={studio.enhancing}
          onChange={(tone: string) => changeFacts({ tone })}
        />
      </FieldRow>
      <CrudSelectField
        label="Language"
        options={LANGUAGE_OPTIONS}
        value={facts.language}
        disabled={studio.enhancing}
        onChange={(language: AppLocale) => changeFacts({ language })}
      />
      <CrudTextField {...textProps('productName')} label="Product Name" placeholder="Kaos Polos Premium" />
      <CrudTextField {...textProps('promoLabel')} label="Promo Label" placeholder="Diskon 30%" />
      <CrudTextField {...textProps('shopName')} label="Shop Name" placeholder="Your shop name" />
      <MoneyField
        value={facts.price}
        onChange={(price) => changeFacts({ price })}
        editable={!studio.enhancing}
        label="Price"
        placeholder="99000"
      />
      <TargetField {...textProps('url')} label="Link (optional)" />
      <CrudTextField
        {...textProps('description')}
        label="Description / keywords"
        placeholder="Bahan adem, tersedia 5 warna, ready stock"
        multiline
      />
      <CrudTextField {...textProps('keywords')} label="Extra hashtag keywords" placeholder="fashion pria, katun" />
      {hasSubject ? <StudioOutput studio={studio} /> : <Note>Add a product name, promo, or shop name to generate content.</Note>}
    </CrudModal>
  );
}
