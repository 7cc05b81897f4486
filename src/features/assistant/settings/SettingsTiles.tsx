/*
 * Shows the current AI settings and the state of the primary MCP server as cards, together with
 * buttons that start a connection test. Both areas build on the same `Tile` frame and the same
 * `TestButton`, which tracks a running test by itself. The tests and the edit action come from the
 * parent as callbacks, and the tiles only display the data that they receive.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { SkeletonText } from '@/ui/skeleton/layouts';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/assistant/aiSettings';
import type { AiSettingsPage } from './api';
import type { AiSettings } from './settingsForm';
import { checkedAt, yesOrNo } from './settingsTexts';

/**
 * The promise must settle when the test has finished, because the button stays disabled until
 * then.
 */
type RunTest = () => Promise<void>;

/**
 * Each button has its own `running` state, so a test of the model does not block the button for
 * the primary server.
 */
function TestButton({ label, onTest, size }: { label: string; onTest: RunTest; size?: 'sm' }) {
  const t = useT();
  const [running, setRunning] = useState(false);
  async function run() {
    setRunning(true);
    // Ignore the error here, because `onTest` has already shown it.
    await onTest().catch(() => {});
    // Also reached after a failed test, because the error is caught above. Otherwise the button
    // would stay disabled.
    setRunning(false);
  }
  // Disabling the button during a test prevents a second press from starting a parallel request.
  return <Button variant="soft" size={size} label={running ? t('aiSettings.testing') : label} disabled={running} onPress={run} />;
}

/**
 * The title takes up the free width of the head row, which moves `action` to the right edge.
 */
const Tile = ({ title, action, children }: { title: string; action: ReactNode; children: ReactNode }) => (
  <Card style={styles.gapped}>
    <View style={styles.head}>
      <Txt v="heading" accessibilityRole="header" style={styles.title}>
        {title}
      </Txt>
      {action}
    </View>
    {children}
  </Card>
);

type Props = { page: AiSettingsPage; suggestions: string; onEdit: () => void; onTest: RunTest };

/**
 * The provider, model and summary fall back to `defaults` when the stored value is missing or
 * empty. The small "Provider" line does not: with an empty stored provider and the default
 * "openai", the upper tile shows "openai" and that line shows "-".
 */
export function ModelTiles({ page: { settings, defaults, externalMcps }, suggestions, onEdit, onTest }: Props) {
  const t = useT();
  return (
    <View style={styles.gapped}>
      <View style={statGrid}>
        <StatTile
          label="AI Provider"
          value={settings?.provider || defaults?.provider || 'Unset'}
          caption={isOn(settings?.ai_enabled) ? 'AI aktif' : 'AI nonaktif'}
        />
        <StatTile
          label="Active Model"
          value={settings?.model || defaults?.model || 'Unset'}
          caption={`${externalMcps?.length ?? 0} MCP eksternal`}
        />
      </View>
      <Tile
        title={t('aiSettings.settingsTitle')}
        action={<Button size="sm" label={t('aiSettings.editSettings')} onPress={onEdit} />}
      >
        <Txt>{`Active: ${settings?.active_config_summary || defaults?.summary || 'Unknown'}`}</Txt>
        <Divider />
        <Txt v="small" numberOfLines={2}>{`Provider ${settings?.provider || '-'} • Base URL ${settings?.base_url || '-'}`}</Txt>
        <Txt v="small">{`AI Enabled ${yesOrNo(settings?.ai_enabled)} • Default Config ${yesOrNo(settings?.use_default_config)}`}</Txt>
        <Txt v="small">{`Model suggestions: ${suggestions || 'None'}`}</Txt>
        <TestButton label={t('aiSettings.testModel')} onTest={onTest} />
      </Tile>
    </View>
  );
}

/**
 * Needs loaded settings, unlike `ModelTiles`, which also accepts a page without them.
 */
export function PrimaryServerTile({ settings, onTest }: { settings: AiSettings; onTest: RunTest }) {
  const t = useT();
  const locale = useLocale();
  // The health values describe the last check. A missing tool count is shown as 0, and an empty
  // error as "-".
  const {
    primary_mcp_last_health_status: health,
    primary_mcp_last_tools_count: tools,
    primary_mcp_last_health_error: error,
  } = settings;
  return (
    <Tile
      title={t('aiSettings.primaryTitle')}
      action={<TestButton size="sm" label={t('aiSettings.testPrimary')} onTest={onTest} />}
    >
      <Txt v="bodyBold">{t('aiSettings.primaryConnection')}</Txt>
      <Txt v="small" numberOfLines={2}>{`URL ${settings.primary_mcp_url || '-'}`}</Txt>
      <Divider />
      <Txt v="small">{`Health ${health || 'unknown'} • Tools ${tools ?? 0}`}</Txt>
      <Txt v="small">{`Last checked ${checkedAt(settings.primary_mcp_last_health_checked_at, locale)}`}</Txt>
      <Txt
        v="small"
        numberOfLines={3}
      >{`Error ${error || '-'} • Expose To AI ${yesOrNo(settings.primary_mcp_expose_to_ai)}`}</Txt>
    </Tile>
  );
}

/**
 * Uses the same card and gap as `Tile`, so the spacing stays the same when the content replaces
 * the placeholder.
 */
export const SummaryCardSkeleton = () => (
  <Card style={styles.gapped}>
    <Skeleton width="48%" />
    <Skeleton width="72%" height={12} />
    <Skeleton width={120} height={32} radius={16} />
    <SkeletonText lines={3} />
  </Card>
);

const styles = StyleSheet.create({
  gapped: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});
