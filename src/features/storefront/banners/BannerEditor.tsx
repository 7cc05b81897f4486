import { useT } from '@/core/i18n/translate';
import { BANNER_TYPE } from '@/core/shop/options';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { optionsOf } from '@/lib/options';
import type { StoredForm } from '@/ui/crud/useStoredForm';
import { CrudChoiceGroup } from '@/ui/fields/CrudChoiceGroup';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import {
  type BannerPage,
  type BannerType,
  fetchBannerNow,
  type StoreBanner,
  useCreateBannerMutation,
  useUpdateBannerMutation,
} from './api';

/** What a banner can open: the keys of its texts, and what there is to choose from. */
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

export const bannerValues = (banner?: StoreBanner) => ({
  id: banner?.id,
  title: banner?.title ?? '',
  // One field: an id means nothing without its type.
  opens: { type: banner?.type || BANNER_TYPE.PRODUCT, type_id: num(banner?.type_id) },
  is_splash: isOn(banner?.is_splash),
  order: String(num(banner?.order)),
  image_url: banner?.image_url ?? '',
});

type BannerForm = ReturnType<typeof bannerValues>;

const payloadOf = ({ title, opens, is_splash, order, image_url }: BannerForm) => ({
  title: title.trim(),
  ...opens,
  is_splash: Number(is_splash),
  order: num(order),
  image_url: image_url.trim() || null,
});

const readNow = (id: number) => fetchBannerNow(id).then(bannerValues);

export function BannerEditor({ form, page }: { form: StoredForm<BannerForm>; page?: BannerPage }) {
  const t = useT();
  const writes = { readNow, payloadOf, create: useCreateBannerMutation(), update: useUpdateBannerMutation() };
  const { type, type_id } = form.values.opens;
  const target = targetOf(type);

  return (
    <ContentModal kind="banners" form={form} required={{ opens: type_id || null }} {...writes}>
      <FormTile title={t('banners.tileImage')} hint={t('banners.tileImageHint')}>
        <CrudImageUploadField
          {...form.text('image_url')}
          label={t('banners.image')}
          onClear={() => form.set({ image_url: '' })}
        />
        <CrudTextField {...form.text('title')} label={t('banners.title')} placeholder={t('banners.titlePh')} />
      </FormTile>
      <FormTile title={t('banners.tileTarget')}>
        <CrudChoiceGroup
          value={type}
          options={Object.values(BANNER_TYPE).map((value) => ({ value, label: t(TARGETS[value].name) }))}
          // The id of a product would name some other article.
          onChange={(chosen) => chosen !== type && form.set({ opens: { type: chosen, type_id: 0 } })}
        />
        <CrudSelectField
          value={type_id}
          error={form.fieldErrors.opens}
          onChange={(chosen: number) => form.set({ opens: { type, type_id: chosen } })}
          label={t('banners.target')}
          placeholder={t(target.choose)}
          options={target.options(page)}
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
