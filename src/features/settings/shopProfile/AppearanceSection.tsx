import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { ListRow } from '@/kit/ListRow';
import { late } from '@/kit/late';
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import { openInAppBrowser } from '@/platform/apps/inAppBrowser';
import { CrudFormSection } from '@/ui/fields/CrudField';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { Sheet } from '@/ui/sheet/Sheet';
import { FieldError } from '@/ui/tiles/FormTile';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/settings/shopProfile';
import '@/texts/themes';
import { ColorField } from './ColorField';
import { controlsOf, type SectionProps } from './formParts';

/** Loads only when the user opens it, because it contains dozens of previews. */
const StorefrontThemePicker = late(async () => (await import('@/previews/pickers/StorefrontThemePicker')).StorefrontThemePicker);

/** `username` must be the saved username, because the URL of the online store contains the username. */
export function AppearanceSection({ username, ...props }: SectionProps & { username: string }) {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const [choosing, setChoosing] = useState(false);
  const sheetBody = useRef<ScrollView>(null);
  const { form, locale } = props;
  const { pick } = controlsOf(props);
  const hasStore = storefrontUrl(username) !== null;
  const close = () => setChoosing(false);

  async function openStore(query?: Record<string, string>) {
    const address = storefrontUrl(username, query);
    if (address && !(await openInAppBrowser(address))) toast.error(t('shopProfile.openFailed'));
  }

  return (
    <CrudFormSection title={t('shopProfile.section.appearance')}>
      <ColorField {...pick('main_color')} label={t('shopProfile.mainColor')} fallback="#4945ff" />
      <ColorField {...pick('second_color')} label={t('shopProfile.secondColor')} fallback="#d4d0ff" />
      <ListRow
        icon="layout"
        title={t('shopProfile.storeTheme')}
        subtitle={t(`themes.storefront.${form.storefront_theme}.name`)}
        onPress={() => setChoosing(true)}
      />
      <FieldError message={props.errors.storefront_theme} />
      <ListRow
        icon="tablet"
        title={t('shopProfile.posTheme')}
        subtitle={t('shopProfile.posThemeHint')}
        onPress={() => router.push('/pos-config')}
      />
      {hasStore && (
        <Button block variant="soft" icon="external-link" label={t('shopProfile.openStore')} onPress={() => openStore()} />
      )}
      <Sheet
        visible={choosing}
        onClose={close}
        title={t('shopProfile.section.appearance')}
        closeLabel={t('common.close')}
        maxHeightRatio={0.94}
        scrollRef={sheetBody}
        footer={<Button block label={t('common.done')} onPress={close} />}
      >
        <StorefrontThemePicker
          {...pick('storefront_theme')}
          locale={locale}
          mainColor={form.main_color}
          shopName={form.shop_name}
          currency={form.shop_currency}
          previewAvailable={hasStore}
          onChosenAt={(y) => sheetBody.current?.scrollTo({ y, animated: false })}
          onPreview={(theme) => openStore({ preview_theme: theme })}
        />
      </Sheet>
    </CrudFormSection>
  );
}

const IMAGES = [
  ['shop_profile_picture', 'picture'],
  ['shop_cover_image', 'cover'],
  ['shop_logo_url', 'logo'],
  ['shop_logo_full_url', 'logoFull'],
] as const;

export function ImagesSection(props: SectionProps) {
  const t = useT();
  const { text } = controlsOf(props);
  return (
    <CrudFormSection title={t('shopProfile.images')}>
      {IMAGES.map(([field, name]) => (
        <CrudImageUploadField
          key={field}
          {...text(field)}
          label={t(`shopProfile.${name}`)}
          onClear={() => props.setField(field, '')}
        />
      ))}
    </CrudFormSection>
  );
}
