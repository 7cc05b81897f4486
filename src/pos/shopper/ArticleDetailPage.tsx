/*
 * Shows one article to a shopper. The page takes the id from the route, asks the list request for
 * that id and draws the first row. Loading, failure and an empty answer exclude each other: the
 * message for an empty answer appears only once loading has ended without a failure.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { ForeignHtml } from '@/kit/ForeignHtml';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { encodePathPart } from '@/pos/data/api';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { LoadFailure, NothingHere, ShopperPage } from './ShopperPage';
import { allBlogs } from './shopperCalls';
import { usePublicList } from './useShopperList';

/**
 * Any field can be missing or null, so `Article` leaves out the cover and the date without a value
 * and gives the HTML view an empty text.
 */
type Blog = Partial<Record<'url' | 'title' | 'date' | 'article', string | null>> & {
  blog_categories?: { category_name?: string | null } | null;
};

export function ArticleDetailPage() {
  // Opened without parameters, the page asks for id 0 instead of failing.
  const { blog_id = 0 } = useRoute<RouteProp<RootStackParams, 'ArticleDetailPage'>>().params ?? {};
  const blogs = usePublicList<Blog>(allBlogs, `id:eq=${encodePathPart(blog_id)}`);
  // An empty list makes `blog` undefined.
  const [blog] = blogs.rows;
  return (
    <ShopperPage title="" busy={blogs.loading}>
      <LoadFailure list={blogs} />
      {blog ? <Article {...blog} title={verbatim(blog.title)} /> : !blogs.loading && !blogs.failed && <NothingHere />}
    </ShopperPage>
  );
}

/**
 * The date is shown as it was received, without formatting.
 */
function Article({ url, title, date, article, blog_categories }: Blog) {
  const { color } = useUi();
  return (
    <Card padded={false} style={styles.card}>
      {!!url && <AppImage source={{ uri: url }} alt="" style={[styles.cover, { backgroundColor: color.subtle }]} />}
      <View style={styles.texts}>
        <Txt v="smallBold" color={color.accent}>
          {verbatim(blog_categories?.category_name)}
        </Txt>
        <Txt v="title" accessibilityRole="header">
          {title}
        </Txt>
        {!!date && (
          <View style={styles.date}>
            <Icon name="calendar" size={14} color={color.muted} />
            <Txt v="small">{date}</Txt>
          </View>
        )}
        <Divider />
        <ForeignHtml html={article ?? ''} color={color.text} />
      </View>
    </Card>
  );
}

/**
 * The card has no padding, so the cover reaches its edges, and `overflow` clips the picture to the
 * card's shape. The padding sits on `texts` instead.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  cover: { width: '100%', height: 200 },
  texts: { gap: 6, padding: 16 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
