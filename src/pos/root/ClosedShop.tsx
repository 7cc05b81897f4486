import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { exitPos, isHosted } from '@/pos/host/bridge';
import { endTillSession } from '@/pos/signin/endTillSession';

/** Replaces all pages of the till if the back end does not let the shop use the till. */
export function ClosedShop({ reason, onRetry }: { reason?: string; onRetry: () => void }) {
  const { color } = useUi();
  return (
    <View style={[styles.page, { backgroundColor: color.page }]}>
      <EmptyState
        icon="slash"
        title="Korvanta is not available"
        subtitle={reason}
        action={
          <View style={styles.actions}>
            <Button label="Try again" onPress={onRetry} />
            {isHosted() ? (
              <Button variant="soft" label="Back to Dashboard" onPress={exitPos} />
            ) : (
              <Button variant="soft" label="Logout" onPress={endTillSession} />
            )}
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center' }, actions: { gap: 10 } });
