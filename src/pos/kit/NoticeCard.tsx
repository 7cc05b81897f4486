import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';
import type { GlyphName } from '@/kit/icons/Glyph';

/** Replaces the content of a tab that cannot be used, and shows the reason. */
export const NoticeCard = ({ icon, title }: { icon: GlyphName; title: string }) => (
  <View style={styles.page}>
    <Card style={styles.card}>
      <EmptyState icon={icon} title={title} />
    </Card>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  card: { width: '100%', maxWidth: 420 },
});
