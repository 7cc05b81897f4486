import { useEffect, useEffectEvent } from 'react';
import { useT } from '@/core/i18n/translate';
import { BANNER_TYPE } from '@/core/shop/codes';
import { num } from '@/lib/numbers/number';
import { optionsOf } from '@/lib/options';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import type { BannerPage, BannerType, bannerRecord } from './api';

/** The records that a banner can open, with the keys of their texts and their options. */
const TARGETS = {
  PRODUCT: {
    name: 'banners.typeProduct',
    choose: 'banners.chooseProduct',
    options: (page?: BannerPage) => optionsOf(page?.products, 'product_name'),
  },
  PRODUCT_CATEGORY: {
    name: 'banners.typeCategory',
    choose: 'banners.chooseCategory',
    options: (page?: BannerPage) => optionsOf(page?.productCategories, 'product_category_name'),
  },
  BLOG: {
    name: 'banners.typeBlog',
    choose: 'banners.chooseBlog',
    options: (page?: BannerPage) => optionsOf(page?.blogs, 'title'),
  },
};

export const targetOf = (type: BannerType | null) => TARGETS[type ?? BANNER_TYPE.PRODUCT] ?? TARGETS.PRODUCT;

type Props = {
  form: RecordForm<typeof bannerRecord>;
  page?: BannerPage;
  optionsQuery: OptionsQuery;
};

export function BannerEditor({ form, page, optionsQuery }: Props) {
  const t = useT();
  const { type, type_id } = form.values;
  const target = targetOf(type);

  // A new banner is the last one. Its form may open before the list has loaded.
  const isOrderKnown = form.isNew && form.modal.open && !!page;
  const setLastOrder = useEffectEvent(() => {
    const lastOrder = Math.max(0, ...(page?.rows ?? []).map((banner) => num(banner.order)));
    if (!form.values.order) form.set({ order: String(lastOrder + 1) });
  });
  useEffect(() => {
    if (isOrderKnown) setLastOrder();
  }, [isOrderKnown]);

  return (
    <ContentModal kind="banners" form={form} required={{ type_id: type_id || null }}>
      <FormTile title={t('banners.tileImage')} hint={t('banners.tileImageHint')}>
        <CrudImageUploadField
          {...form.text('image_url')}
          label={t('banners.image')}
          onClear={() => form.set({ image_url: '' })}
        />
        <CrudTextField {...form.text('title')} label={t('banners.title')} placeholder={t('banners.titlePh')} />
      </FormTile>
      <FormTile title={t('banners.tileTarget')}>
        <ChipTabs
          value={type}
          options={Object.values(BANNER_TYPE).map((key) => ({ key, label: t(TARGETS[key].name) }))}
          // Clear the id. Otherwise, the id of a product could select an article with the same id.
          onChange={(chosen) => chosen !== type && form.set({ type: chosen, type_id: 0 })}
        />
        <CrudSelectField
          {...form.pick('type_id')}
          error={form.fieldErrors.type_id || form.fieldErrors.type}
          label={t('banners.target')}
          placeholder={t(target.choose)}
          options={target.options(page)}
          optionsQuery={optionsQuery}
          required
        />
      </FormTile>
      <FormTile title={t('banners.tileDisplay')}>
        <NumberField {...form.pick('order')} label={t('banners.order')} helperText={t('banners.orderHint')} maxDigits={6} />
        <SwitchRow {...form.toggle('is_splash')} title={t('banners.splashLabel')} hint={t('banners.splashHint')} />
      </FormTile>
    </ContentModal>
  );
}
