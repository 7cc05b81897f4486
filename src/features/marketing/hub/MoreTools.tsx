import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { BentoTile } from '@/ui/bento/BentoTile';
import '@/texts/marketing/marketingHub';

export function MoreTools({ onPromoteOffer, onWaLink }: Record<'onPromoteOffer' | 'onWaLink', () => void>) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const router = useRouter();

  const tools = [
    { icon: 'tag', title: t('marketingHub.promote'), subtitle: t('marketingHub.promoteHint'), onPress: onPromoteOffer },
    { icon: 'message-circle', title: t('marketingHub.waLink'), subtitle: t('marketingHub.waLinkHint'), onPress: onWaLink },
    {
      icon: 'users',
      title: t('marketingHub.segments'),
      subtitle: t('marketingHub.segmentsHint'),
      onPress: () => router.push('/customer-segments'),
    },
    {
      icon: 'shopping-cart',
      title: getRouteText('/cross-sell', locale)?.label ?? 'Cross-sell',
      subtitle: t('crossSell.toolHint'),
      onPress: () => router.push('/cross-sell'),
    },
    {
      icon: 'trending-up',
      title: getRouteText('/storefront-analytics', locale)?.label ?? 'Storefront Analytics',
      subtitle: t('sfAnalytics.toolHint'),
      onPress: () => router.push('/storefront-analytics'),
    },
  ];

  return (
    <BentoTile label={t('marketingHub.more')}>
      {tools.map((tool, i) => (
        <View key={tool.icon} style={i > 0 && [styles.divided, { borderTopColor: color.track }]}>
          <ListRow {...tool} tone="primary" boxed={false} chevron />
        </View>
      ))}
    </BentoTile>
  );
}

const styles = StyleSheet.create({ divided: { borderTopWidth: StyleSheet.hairlineWidth } });
