import { View } from 'react-native';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import { countText } from './CardContent';
import type { MarketingPost } from './records';

/** The numbers of clicks and orders of a post's tracked link. `clicks` and `orders` are the labels of these numbers. */
export const PostFigures = ({ post, clicks, orders }: { post: MarketingPost; clicks: string; orders: string }) => (
  <View style={statGrid}>
    <StatTile label={clicks} value={countText(post.attribution?.clicks_count)} />
    <StatTile label={orders} value={countText(post.attribution?.events?.order_created)} />
  </View>
);
