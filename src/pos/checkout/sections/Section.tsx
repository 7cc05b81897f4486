import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

/** One card of the checkout. */
export function Section({ title, right, children }: { title?: string; right?: ReactNode; children: ReactNode }) {
  return (
    <Card style={styles.card}>
      {!!title && (
        <View style={styles.row}>
          <Txt v="heading" accessibilityRole="header" style={styles.grow}>
            {title}
          </Txt>
          {right}
        </View>
      )}
      {children}
    </Card>
  );
}

type NoticeProps = { tone: 'success' | 'warning' | 'danger'; icon: string; title?: string; message: string; right?: ReactNode };

export function Notice({ tone, icon, title, message, right }: NoticeProps) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.row, styles.notice, { backgroundColor: color[`${tone}Soft`], borderRadius: radius.inner }]}>
      <Icon name={icon} size={16} color={color[tone]} />
      <View style={styles.grow}>
        {!!title && (
          <Txt v="smallBold" color={color[tone]}>
            {title}
          </Txt>
        )}
        <Txt v="small" color={color[tone]}>
          {message}
        </Txt>
      </View>
      {right}
    </View>
  );
}

/** Stands where something should be that could not be had. */
export const Failure = ({ message, onRetry }: { message: string; onRetry: () => void }) => (
  <Notice
    tone="danger"
    icon="alert-circle"
    message={message}
    right={<Button size="sm" variant="surface" label="Try again" onPress={onRetry} />}
  />
);

const styles = StyleSheet.create({
  card: { padding: 12, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  notice: { padding: 10 },
});
