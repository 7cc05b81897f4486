/*
 * Lists the storefront's banners and lets the user add, edit or delete one. A single form state is
 * shared by the page: the picture strip and the row menu open it with a banner, the add action
 * opens it with default values, and the editor drawn inside the page shows it.
 */
import { useT } from '@/core/i18n/translate';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoThumb } from '@/ui/bento/BentoList';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/storefront/storeContent';
import { ContentPage } from '../ContentPage';
import { bannerRecord, type StoreBanner, useBannerQuery, useDeleteBannerMutation } from './api';
import { BannerEditor, targetOf } from './BannerEditor';
import { BannerStrip } from './BannerStrip';

export function BannerScreen() {
  const form = useRecordForm(bannerRecord);
  const onDelete = useDeleteBannerMutation();

  // A new banner takes its defaults from `bannerRecord.values()`, but its order starts as an empty
  // text field instead of the converted number that `values()` would put there.
  return (
    <ContentPage
      kind="banners"
      icon="image"
      useList={useBannerQuery}
      Row={BannerRow}
      preview={(banners) => <BannerStrip banners={banners} onEdit={form.edit} />}
      onAdd={() => form.open({ ...bannerRecord.values(), order: '' })}
      menu={{ kind: 'Banner', nameOf: (banner) => banner.title, onEdit: form.edit, onDelete }}
    >
      {(page, optionsQuery) => <BannerEditor form={form} page={page} optionsQuery={optionsQuery} />}
    </ContentPage>
  );
}

function BannerRow(props: MenuRowProps<StoreBanner>) {
  const t = useT();
  // `is_splash` may be a number, boolean or text, so `isOn` decides whether the splash label is
  // added to the second line.
  const { title, image_url, order, type, is_splash } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb uri={image_url} name={title} />}
      title={title || t('banners.untitled')}
      lines={[
        `${t('banners.opens')}: ${t(targetOf(type).name)}`,
        joinWithDots(`${t('banners.order')} ${num(order)}`, isOn(is_splash) && t('banners.splash')),
      ]}
    />
  );
}
