/*
 * Shows the form for a blog post and renders article text as Markdown. The form state comes from
 * the caller, and the inputs read and write it through the form's helpers, so nothing is stored
 * here. The article area switches between writing and preview, and `Article` draws the preview
 * here as well as in the reading dialog of the blogs screen.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { optionsOf } from '@/lib/options';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { Markdown } from '@/ui/markdown/Markdown';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import type { BlogCategory } from './categoriesApi';
import type { blogRecord } from './postsApi';
import { beginsWithDay } from './postText';

/**
 * Text made only of spaces counts as empty and gives the "nothing to preview" message. Otherwise
 * the untrimmed text is rendered, as it is also saved.
 */
export function Article({ text }: { text?: string | null }) {
  const t = useT();
  return text?.trim() ? <Markdown text={text} /> : <Txt v="small">{t('blogs.nothingToPreview')}</Txt>;
}

type Props = {
  form: RecordForm<typeof blogRecord>;
  /**
   * Undefined as long as the blogs page has not loaded.
   */
  categories?: BlogCategory[];
  optionsQuery: OptionsQuery;
};

export function BlogEditor({ form, categories, optionsQuery }: Props) {
  const t = useT();
  const { color, radius } = useUi();
  const { title, article, previewing } = form.values;
  // Trimmed before the check because the payload trims it too, so the check sees the text that
  // will be saved.
  const date = form.values.date.trim();
  // An empty date is allowed. Only the beginning is tested: "2026-10-16 08:00" passes, while "16
  // Okt 2026" gives the error.
  const faults = { date: date && !beginsWithDay(date) ? t('blogs.dateInvalid') : null };
  // The keys are booleans because they are the values of the form's `previewing` field, which the
  // tabs switch.
  const modes = [
    { key: false, label: t('blogs.write') },
    { key: true, label: t('blogs.preview') },
  ];

  // Switching to the preview removes the input, but the text survives in `form.values`. Both views
  // share the minimum height `tall`, so an article of a few lines keeps the same space. The
  // preview's corner radius is capped at 20: a theme radius of 28 gives 20, one of 12 stays 12.
  // Clearing the cover sets an empty text, which the payload turns into null.
  return (
    <ContentModal kind="blogs" form={form} required={{ title }} otherErrors={faults}>
      <FormTile title={t('blogs.tileMain')} hint={t('blogs.tileMainHint')}>
        <CrudTextField {...form.text('title')} label={t('blogs.title')} placeholder={t('blogs.titlePh')} required />
        <CrudField label={t('blogs.body')} error={form.fieldErrors.article}>
          <View style={styles.body}>
            <ChipTabs {...form.toggle('previewing')} options={modes} />
            {previewing ? (
              <View
                style={[
                  styles.tall,
                  styles.preview,
                  { backgroundColor: color.surface, borderColor: color.divider, borderRadius: Math.min(radius.input, 20) },
                ]}
              >
                <Article text={article} />
              </View>
            ) : (
              <Input {...form.text('article')} placeholder={t('blogs.bodyPh')} style={styles.tall} multiline />
            )}
          </View>
        </CrudField>
      </FormTile>
      <FormTile title={t('blogs.tileDetail')}>
        <CrudSelectField
          {...form.pick('blog_category_id')}
          label={t('blogs.category')}
          placeholder={t('blogs.chooseCategory')}
          options={optionsOf(categories, 'category_name')}
          optionsQuery={optionsQuery}
          allowClear
        />
        <DayField {...form.pick('date')} label={t('blogs.date')} helperText={t('blogs.dateHint')} />
        <CrudImageUploadField {...form.text('image_url')} label={t('blogs.cover')} onClear={() => form.set({ image_url: '' })} />
      </FormTile>
    </ContentModal>
  );
}

const styles = StyleSheet.create({
  body: { gap: 8 },
  tall: { minHeight: 180 },
  preview: { padding: 14, borderWidth: 1 },
});
