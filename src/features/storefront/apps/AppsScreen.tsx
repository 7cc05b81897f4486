import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';
import { openLink } from '@/platform/apps/openLink';
import { gradient } from '@/platform/views/gradient';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import '@/texts/storefront/apps';
import { isCatalogSetUp, useShopCatalogsQuery } from '../catalog/api';
import { useShopLinksQuery } from '../links/api';
import { APP_CARDS, type AppCard } from './appCards';

export function AppsScreen() {
  const t = useT();
  const userId = useAuthStore((state) => state.user?.id);
  const links = useShopLinksQuery(userId);
  const catalog = useShopCatalogsQuery(userId);
  const isSetUp = { links: !!links.data?.title, catalog: isCatalogSetUp(catalog.data) };

  return (
    <DashboardFrame>
      <Txt v="heading" accessibilityRole="header">
        {t('apps.heading')}
      </Txt>
      {APP_CARDS.map((card) => (
        <App
          key={card.name}
          card={card}
          active={!card.dataGate || isSetUp[card.dataGate]}
          loading={links.isLoading || catalog.isLoading}
          username={links.data?.shop_username ?? ''}
        />
      ))}
    </DashboardFrame>
  );
}

function App({ card, active, loading, username }: { card: AppCard; active: boolean; loading: boolean; username: string }) {
  const t = useT();
  const router = useRouter();
  const {
    name,
    open,
    gradient: [from, to],
  } = card;
  const buttonProps = (label: string) => ({ label, accessibilityLabel: `${label} ${name}`, style: styles.grow });

  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={[styles.tile, gradient(`linear-gradient(135deg, ${from}, ${to})`)]}>
          <Icon name={card.icon} size={22} color="#FFFFFF" />
        </View>
        <Txt v="bodyBold" numberOfLines={2} style={styles.grow}>
          {name}
        </Txt>
        {loading && card.dataGate ? (
          <Skeleton width={64} height={24} radius={12} />
        ) : (
          <FadeInContent>
            <ActiveChip active={active} />
          </FadeInContent>
        )}
      </View>
      <Txt v="muted">{t(card.desc)}</Txt>
      {loading && typeof open !== 'string' ? (
        <View style={styles.row}>
          <Skeleton height={48} style={styles.grow} />
          <Skeleton height={48} style={styles.grow} />
        </View>
      ) : (
        <View style={styles.row}>
          {active && (
            <Button
              {...buttonProps(t('apps.open'))}
              onPress={() => (typeof open === 'string' ? router.push(open) : openLink(open(username)))}
            />
          )}
          <Button {...buttonProps(t('apps.manage'))} variant="soft" onPress={() => router.push(card.secondary)} />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  tile: { width: 48, height: 48, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  grow: { flex: 1 },
});
