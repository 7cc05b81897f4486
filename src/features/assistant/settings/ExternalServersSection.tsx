import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { CrudStateCard } from '@/ui/crud/CrudItemCard';
import { CrudListToolbar, type CrudViewMode } from '@/ui/crud/CrudListToolbar';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { Pager } from '@/ui/crud/paging';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { SkeletonList } from '@/ui/skeleton/layouts';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/assistant/aiSettings';
import { serverRecord, useDeleteExternalMcpMutation } from './api';
import { ServerModal } from './ServerModal';
import { Servers } from './Servers';
import { type McpServer, serversMatching } from './serverForm';
import type { ShowResult } from './useFeedback';

const PAGE_SIZES = [10, 20, 50];

export function ExternalServersSection({
  servers,
  loading,
  showResult,
}: {
  servers: McpServer[];
  loading: boolean;
  showResult: ShowResult;
}) {
  const t = useT();
  const form = useRecordForm(serverRecord);
  const remove = useDeleteExternalMcpMutation();
  const removal = useCrudDelete((server: McpServer) =>
    showResult(remove(server), 'aiSettings.externalDeleted', 'aiSettings.externalDeleteFailed'),
  );
  const [listState, setList] = useState({ search: '', size: 10, page: 1 });
  const [view, setView] = useState<CrudViewMode>('list');

  const matchingServers = serversMatching(servers, listState.search);
  const pages = Math.max(1, Math.ceil(matchingServers.length / listState.size));
  const page = Math.min(listState.page, pages);
  const rows = matchingServers.slice((page - 1) * listState.size, page * listState.size);
  const count = (flag: 'enabled' | 'expose_to_ai') => servers.filter((server) => isOn(server[flag])).length;
  const counts = `${servers.length} MCP • ${count('enabled')} / ${count('expose_to_ai')} enabled / exposed`;

  return (
    <>
      <View style={styles.head}>
        <View style={styles.titles}>
          <SectionHead title={t('aiSettings.externalTitle')} subtitle={loading ? '' : counts} />
        </View>
        {/* Disabled while the page loads: if loading fails, this section disappears, and an open form with it. */}
        <Button size="sm" icon="plus" label={t('aiSettings.addExternal')} disabled={loading} onPress={() => form.open()} />
      </View>
      <CrudListToolbar
        search={listState.search}
        onSearchChange={(search) => setList({ ...listState, search, page: 1 })}
        limit={listState.size}
        limits={PAGE_SIZES}
        onLimitChange={(size) => setList({ ...listState, size, page: 1 })}
        filterSummary={`${matchingServers.length} shown`}
        viewMode={view}
        onViewModeChange={setView}
      />
      {loading && <SkeletonList count={3} withMedia={false} />}
      {rows.length > 0 && <Servers servers={rows} view={view} onEdit={form.edit} onDelete={removal.ask} />}
      {!loading && rows.length === 0 && (
        <CrudStateCard>
          <Txt v="bodyBold">{t('aiSettings.emptyTitle')}</Txt>
          <Txt v="small" style={styles.centred}>
            {t('aiSettings.emptyDescription')}
          </Txt>
        </CrudStateCard>
      )}
      <Pager page={page} pages={pages} onPage={(next) => setList({ ...listState, page: next })} />

      <ServerModal form={form} showResult={showResult} />
      <CrudDeleteConfirm
        {...removal.confirm}
        title={t('aiSettings.deleteExternalTitle')}
        itemLabel={removal.row?.name || 'this external MCP'}
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12 },
  titles: { flex: 1 },
  centred: { textAlign: 'center' },
});
