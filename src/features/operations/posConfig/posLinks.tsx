/*
 * Holds the parts of the till settings page that lead elsewhere: to the till itself, to the shop
 * profile for the main colour, and to related pages. Targets inside the app go through the router,
 * and the web till goes through `openLink`. The parts share only the styles at the end and keep no
 * state.
 */
import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { WEB_POS_ADDRESS } from '@/lib/links/addresses';
import { openLink } from '@/platform/apps/openLink';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/posConfig';

/**
 * Offers the till inside the dashboard to owners only, and the web till to everyone who sees the
 * card. The web address names the shop by `username`, so that button is disabled while the name is
 * empty. The name is encoded because a character such as `&` would otherwise end the parameter:
 * `a&b` becomes `a%26b`.
 */
export function OpenPosCard({ username }: { username: string }) {
  const t = useT();
  const router = useRouter();
  const isOwner = useIsOwner();
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <IconWell icon="monitor" tone="primary" size={44} />
        <View style={styles.grow}>
          <SectionHead title="Korvanta POS" subtitle={t('posConfig.subtitle')} />
        </View>
      </View>
      {isOwner && <Button block icon="shopping-cart" label={t('posConfig.openHere')} onPress={() => router.push('/pos')} />}
      <Button
        block
        variant="soft"
        icon="external-link"
        label={t('posConfig.openPos')}
        disabled={!username}
        onPress={() => openLink(`${WEB_POS_ADDRESS}?shop=${encodeURIComponent(username)}`)}
      />
    </Card>
  );
}

export function MainColorRow({ mainColor }: { mainColor: string }) {
  const t = useT();
  const router = useRouter();
  const { color } = useUi();
  // Accepts the colour with or without `#` and with spaces around it: ` 1a2B3c ` gives the digits
  // `1a2B3c`, drawn as `#1a2B3c`. Text that is not hexadecimal, or an empty string, gives
  // undefined, and the swatch then takes the primary colour of the app.
  const digits = /^#?([\da-f]{3,8})$/i.exec(mainColor.trim())?.[1];
  return (
    <Tap accessibilityLabel={t('posConfig.changeMainColor')} onPress={() => router.push('/shop-profile')} style={styles.row}>
      <View style={[styles.swatch, { backgroundColor: digits ? `#${digits}` : color.primary, borderColor: color.line }]} />
      <View style={styles.grow}>
        <Txt v="small">{t('posConfig.mainColorNote')}</Txt>
        <Txt v="smallBold" color={color.accent}>
          {t('posConfig.changeMainColor')}
        </Txt>
      </View>
    </Tap>
  );
}

/**
 * `name` is also part of the text keys, so a new entry needs both `posConfig.related.<name>` and
 * the same key ending in `Hint`. `as const` keeps the names and pages as literal types, from which
 * those keys and routes are built.
 */
const RELATED_PAGES = [
  { name: 'payments', page: '/payment-methods', icon: 'credit-card' },
  { name: 'staffs', page: '/staffs', icon: 'user' },
  { name: 'sales', page: '/sales', icon: 'file-text' },
] as const;

export function RelatedPages() {
  const t = useT();
  const router = useRouter();
  // The divider comes before each row except the first, so three rows get two dividers and none at
  // the edges.
  return (
    <SectionCard title={t('posConfig.related')}>
      <View>
        {RELATED_PAGES.map(({ name, page, icon }, index) => (
          <Fragment key={name}>
            {index > 0 && <Divider style={styles.divider} />}
            <ListRow
              boxed={false}
              icon={icon}
              title={t(`posConfig.related.${name}`)}
              subtitle={t(`posConfig.related.${name}Hint`)}
              onPress={() => router.push(page)}
            />
          </Fragment>
        ))}
      </View>
    </SectionCard>
  );
}

/**
 * The swatch is a circle because its radius of 18 is half of its width of 36. The two must change
 * together.
 */
const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  swatch: { width: 36, height: 36, borderRadius: 18, borderWidth: 1 },
  divider: { marginVertical: 0, borderTopWidth: StyleSheet.hairlineWidth },
});
