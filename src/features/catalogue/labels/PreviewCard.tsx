/*
 * Shows the preview of a label job: a strip with the first labels, the totals, and notes on the
 * products that block printing. The query result is passed in as `preview`, so the only request
 * that starts here is a retry. `PreviewCard` hands the loaded result to `BlockingNotes`, whose
 * policy buttons repair nothing themselves but report a changed option through `onChange`.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopIdentity } from '@/core/shop/identity';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { layoutOf } from '@/lib/labels/layout';
import type { LabelPreviewResult } from '@/lib/labels/records';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/labels';
import type { useLabelPreviewQuery } from './api';
import { invalidReasonKey, labelErrorMessage } from './errors';
import { LabelPreview } from './LabelPreview';
import type { LabelOptions } from './labelJob';

type FixProps = {
  onChange: (changes: Partial<LabelOptions>) => void;
  /** The button that assigns missing barcodes, if the user is allowed to assign them. */
  generateButton?: ReactNode;
};

/** `preview` is undefined if no products are chosen. */
type Props = FixProps & { preview?: ReturnType<typeof useLabelPreviewQuery>; options: LabelOptions };

/**
 * Draws at most four items. The scale fits a label into a width of 260 but stops at 4: a label
 * 50.8 mm wide would get 5.1 and is held at 4, while one 100 mm wide gets 2.6. The switches for
 * price and shop name are read from `options`, not from the result, so they reach the drawing
 * before the next preview arrives.
 */
export function PreviewCard({ preview, options, ...fixProps }: Props) {
  const t = useT();
  const locale = useLocale();
  const { shopName } = useShopIdentity();
  // The query keeps its last result while the next one loads or fails, so `result` can be older
  // than `options`. The skeleton therefore also checks `!result`, and an error line can stand
  // above labels that are still visible.
  const result = preview?.data;

  return (
    <SectionCard
      title={t('labels.preview')}
      subtitle={result && t('labels.previewCount', { count: result.total_labels, pages: result.page_count ?? 0 })}
    >
      {!preview && <Txt v="small">{t('labels.previewEmpty')}</Txt>}
      {preview?.isLoading && !result && <SkeletonRows count={2} withIcon={false} />}
      {preview?.error && <RetryLine message={labelErrorMessage(preview.error, locale)} onRetry={preview.refetch} />}
      {result && (
        <>
          <ScrollView horizontal tabIndex={0} contentContainerStyle={styles.strip}>
            {result.items.slice(0, 4).map((item) => (
              <LabelPreview
                key={item.index}
                tpl={result.template}
                item={item}
                scale={Math.min(260 / layoutOf(result.template).label.width_mm, 4)}
                shopName={options.showShop ? shopName || result.shop?.name : null}
                showPrice={options.showPrice}
                locale={locale}
              />
            ))}
          </ScrollView>
          <BlockingNotes result={result} {...fixProps} />
        </>
      )}
    </SectionCard>
  );
}

function BlockingNotes({ result, onChange, generateButton }: FixProps & { result: LabelPreviewResult }) {
  const t = useT();
  // The names on the left match the codes by position, so both lists must keep the same order. A
  // code without entries gives an empty list, so the lengths below need no further check.
  const [missing, invalid, variantRequired] = ['BARCODE_MISSING', 'BARCODE_INVALID', 'VARIANT_REQUIRED'].map((blockingCode) =>
    result.blocking.filter(({ code }) => code === blockingCode),
  );
  // Several reasons can share one text, so the set is built from the translated texts. Two entries
  // with `TOO_LONG` and one with an unlisted reason name at most two texts.
  const reasons = [...new Set(invalid.map(({ reason }) => t(invalidReasonKey(reason))))].join(', ');
  const fixButton = (label: string, changes: Partial<LabelOptions>) => (
    <Button size="sm" variant="soft" label={label} onPress={() => onChange(changes)} />
  );
  return (
    <>
      {missing.length > 0 && (
        <Note text={t('labels.blocking.missing', { count: missing.length })}>
          {generateButton}
          {fixButton(t('labels.missing.sku'), { onMissing: 'sku' })}
          {fixButton(t('labels.missing.skip'), { onMissing: 'skip' })}
        </Note>
      )}
      {invalid.length > 0 && (
        <Note text={`${t('labels.blocking.invalid', { count: invalid.length })} ${reasons}`}>
          {fixButton(t('labels.invalid.code128'), { onInvalid: 'code128' })}
          {fixButton(t('labels.invalid.skip'), { onInvalid: 'skip' })}
        </Note>
      )}
      {variantRequired.length > 0 && <Note text={t('labels.blocking.variant', { count: variantRequired.length })} />}
      {result.skipped.length > 0 && <Txt v="small">{t('labels.skipped', { count: result.skipped.length })}</Txt>}
    </>
  );
}

/**
 * The note about variants passes no children and so gets no row of buttons.
 */
function Note({ text, children }: { text: string; children?: ReactNode }) {
  const { color } = useUi();
  return (
    <View style={styles.note}>
      <Txt v="smallBold" color={color.danger}>
        {text}
      </Txt>
      {children && <View style={styles.buttons}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 12 },
  note: { gap: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
