import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { SkeletonText } from '@/ui/skeleton/layouts';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { bubbleStyles } from './MessageBubble';

export function ChatHistorySkeleton({ rows = 6 }: { rows?: number }) {
  const { cardBorder } = useTheme();
  return (
    <View accessibilityLabel="Loading conversations">
      {[...Array(rows).keys()].map((row) => (
        <View key={row} style={[styles.row, row > 0 && { borderTopWidth: 1, borderColor: cardBorder }]}>
          <View style={styles.line}>
            <Skeleton width={row % 2 ? '48%' : '62%'} height={13} />
            <Skeleton width={24} height={11} />
          </View>
          <Skeleton width={row % 3 ? '86%' : '78%'} height={11} />
        </View>
      ))}
    </View>
  );
}

const EXCHANGES = [
  { question: '58%', response: '76%', lines: 3 },
  { question: '46%', response: '70%', lines: 2 },
] as const;

export function ConversationSkeleton() {
  const theme = useTheme();
  const bubble = [bubbleStyles.bubble, { backgroundColor: theme.backgroundElement }];
  return (
    <View accessibilityLabel="Loading conversation" style={styles.column}>
      {EXCHANGES.map(({ question, response, lines }) => (
        <View key={question} style={styles.column}>
          <View style={[bubble, bubbleStyles.user, { width: question }]}>
            <Skeleton height={12} />
          </View>
          <View style={bubbleStyles.row}>
            <Skeleton width={30} height={30} radius={12} />
            <View style={[bubble, bubbleStyles.assistant, { width: response }]}>
              <SkeletonText lines={lines} />
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, justifyContent: 'center', gap: 8, paddingHorizontal: 10 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { gap: 12 },
});
