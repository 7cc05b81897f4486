/*
 * Shows whether the tool server is healthy and which tools it lists. The hook useToolServer owns
 * the state; the screen passes `healthy` to one tile and `tools` to the other, and gives the same
 * `refresh` to the pull gesture and the retry button. Until the first load ends, `serverState` is
 * undefined and both tiles show skeletons.
 */
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { EmptyState, ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { ThemedText } from '@/ui/primitives/Themed';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import type { McpToolEntry } from './readResponses';
import { useToolServer } from './useToolServer';

/** A page for developers who connect an AI client to the shop. The page is always in English, like the tools. */
export function McpConsoleScreen() {
  // `refresh` asks for health and tools together, so a retry in the tools tile also updates the
  // status tile.
  const { serverState, refreshing, refresh } = useToolServer();
  return (
    <DashboardFrame refreshing={refreshing} onRefresh={refresh}>
      {serverState ? <Status healthy={serverState.healthy} /> : <StatusSkeleton />}
      <BentoTile icon="tool" label={serverState?.tools ? `Available tools (${serverState.tools.length})` : 'Available tools'}>
        {serverState ? <Tools tools={serverState.tools} onRetry={refresh} /> : <SkeletonRows count={5} withIcon={false} />}
      </BentoTile>
    </DashboardFrame>
  );
}

/**
 * `healthy` is also false when the first health request failed, because the hook then has no
 * earlier value to keep.
 */
function Status({ healthy }: { healthy: boolean }) {
  const tone = healthy ? 'success' : 'danger';
  return (
    <FadeInContent>
      <BentoTile
        tone={tone}
        icon={healthy ? 'check-circle' : 'alert-circle'}
        label="Server status"
        value={healthy ? 'Healthy' : 'Unavailable'}
        trailing={<StatusChip tone={tone} label={healthy ? 'Online' : 'Offline'} />}
        caption="Model Context Protocol server health and the tools it exposes to AI clients."
      />
    </FadeInContent>
  );
}

const StatusSkeleton = () => (
  <BentoTile label="Server status">
    <View style={styles.waiting}>
      <Skeleton width={44} height={44} radius={22} />
      <View style={styles.bars}>
        <Skeleton width="35%" />
        <Skeleton width="50%" />
      </View>
      <Skeleton width={64} height={24} radius={12} />
    </View>
  </BentoTile>
);

/**
 * `tools` has three cases: undefined means that no list has loaded yet, an empty array means that
 * the server has none, and otherwise the rows are shown. Once a list has loaded, a later failure
 * keeps it, so the error does not replace it.
 */
function Tools({ tools, onRetry }: { tools?: McpToolEntry[]; onRetry: () => void }) {
  const { color } = useUi();
  if (!tools)
    return (
      <ErrorState
        title="Unable to load the tools"
        description="The server did not list them."
        retryLabel="Try again"
        onRetry={onRetry}
      />
    );
  if (tools.length === 0)
    return (
      <EmptyState icon="tool" title="No tools registered" description="Tools appear here once the MCP server exposes them." />
    );
  // The index is the key because names may be empty or repeated. An empty name is shown as '-',
  // and the divider is left out above the first row.
  return (
    <View>
      {tools.map(({ name, description }, i) => (
        <View key={i} style={[styles.tool, i > 0 && [styles.divided, { borderTopColor: color.divider }]]}>
          <ThemedText type="code" numberOfLines={1}>
            {name || '-'}
          </ThemedText>
          {!!description && <Txt v="small">{description}</Txt>}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bars: { flex: 1, gap: 8 },
  tool: { gap: 2, paddingVertical: 10 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
});
