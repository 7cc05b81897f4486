import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { SHOP_TYPE_OPTIONS } from '@/core/shop/options';
import { Avatar, StatusPill } from '@/kit/Badges';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import '@/texts/settings/shopProfile';
import type { SectionProps } from './formParts';

const AVATAR = 72;

/** Shows the values of the form, so the header updates while the user types. */
export function ShopHero({ form, locale }: Pick<SectionProps, 'form' | 'locale'>) {
  const { color, radius } = useUi();
  const cover = resolveMediaUrl(form.shop_cover_image);
  const picture = resolveMediaUrl(form.shop_profile_picture || form.shop_logo_url);
  const type = SHOP_TYPE_OPTIONS.find(({ value }) => value === form.shop_type)?.label ?? form.shop_type;
  const avatar = [styles.avatar, { borderColor: color.surface, borderRadius: radius.tile }];
  return (
    <Card padded={false} style={styles.card}>
      <View style={[styles.cover, { backgroundColor: color.primarySoft }]}>
        {!!cover && <Image source={cover} accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} />}
      </View>
      <View style={styles.body}>
        {picture ? (
          <Image source={picture} accessibilityLabel="" contentFit="cover" style={avatar} />
        ) : (
          <Avatar text={initialsOf(form.shop_name, 1) || 'KO'} size={AVATAR} style={avatar} />
        )}
        <Txt v="title" numberOfLines={1}>
          {form.shop_name || t(locale, 'shopProfile.unnamedShop')}
        </Txt>
        {!!form.shop_username && <Txt v="small" numberOfLines={1}>{`@${form.shop_username}`}</Txt>}
        <View style={styles.pills}>
          <StatusPill tone="primary" label={type} />
          {!!form.shop_currency && <StatusPill tone="neutral" label={form.shop_currency} />}
          {!!form.shop_language && <StatusPill tone="neutral" label={form.shop_language.toUpperCase()} />}
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  cover: { height: 96 },
  body: { padding: 16, paddingTop: 0, gap: 2 },
  avatar: { width: AVATAR, height: AVATAR, marginTop: -AVATAR / 2, marginBottom: 4, borderWidth: 3 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 6 },
});
