import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatBytes } from '@/lib/numbers/formatBytes';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoTile } from '@/ui/bento/BentoTile';
import { MemoRows } from '@/ui/bento/MemoRows';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useIsOutdated } from '@/ui/crud/paging';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { MediaTile, mediaGrid } from '@/ui/media/MediaTile';
import { type MediaItem, mediaRecord, useMediaInfiniteList, useMediaStats, useSyncMedia } from '@/ui/media/mediaApi';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/media';
import '@/texts/catalogue/mediaLibrary';
import { MediaDetailModal } from './MediaDetailModal';
import { useLibraryUpload } from './useLibraryUpload';

const FILTERS = { all: {}, images: { kind: 'IMAGE' }, documents: { kind: 'DOCUMENT' }, unused: { unused: true } } as const;
type Filter = keyof typeof FILTERS;

export function MediaLibraryScreen() {
  const t = useT();
  const canEdit = useIsOwnerOrAdmin();
  const [typedSearch, setTypedSearch] = useState('');
  const [filter, setFilter] = useState<Filter>('all');
  const form = useRecordForm(mediaRecord);
  const search = useDebouncedValue(typedSearch, 300);
  const list = useMediaInfiniteList({ search, ...FILTERS[filter], limit: 30 });
  const isOutdated = useIsOutdated(list, { filter });
  const stats = useMediaStats();
  const { uploading, upload } = useLibraryUpload();

  const noFilesYet = t(canEdit ? 'media.emptyCta' : 'media.emptyHint');

  return (
    <DashboardFrame
      refreshing={list.isRefetching}
      onRefresh={() => Promise.all([list.refetch(), stats.refetch()])}
      fab={
        canEdit && (
          <CrudFab
            icon="upload"
            label={t(uploading ? 'media.uploading' : 'media.upload')}
            disabled={uploading}
            onPress={upload}
          />
        )
      }
    >
      <BentoTile
        tone="accent"
        icon="image"
        label={t('media.files')}
        value={String(stats.data?.count ?? '–')}
        caption={stats.data ? formatBytes(stats.data.bytes) : t('media.subtitle')}
      />
      {canEdit && <SyncRow />}
      <BentoSearch value={typedSearch} onChangeText={setTypedSearch} placeholder={t('media.search')} />
      <FilterChips
        options={(Object.keys(FILTERS) as Filter[]).map((key) => ({ key, label: t(`media.filter.${key}`) }))}
        value={filter}
        onChange={setFilter}
      />
      <CrudListState
        isLoading={list.isLoading}
        isOutdated={isOutdated}
        error={list.error}
        errorTitle={t('media.notLoaded')}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        emptyIcon="image"
        emptyTitle={t('media.empty')}
        emptyDescription={search.trim() || filter !== 'all' ? t('media.emptyFiltered') : noFilesYet}
      >
        <View style={mediaGrid}>
          <MemoRows rows={list.rows} Row={FileTile} onOpen={form.edit} />
        </View>
      </CrudListState>
      <ShowMoreRows list={list} />

      <MediaDetailModal form={form} canEdit={canEdit} />
    </DashboardFrame>
  );
}

const FileTile = ({ row, onOpen }: { row: MediaItem; onOpen: (file: MediaItem) => void }) => (
  <MediaTile item={row} onPress={() => onOpen(row)} />
);

function SyncRow() {
  const t = useT();
  const toast = useToast();
  const { mutate, isPending } = useSyncMedia();
  const sync = () =>
    mutate(undefined, {
      onSuccess: (result) => toast.success(t('media.syncDone', { count: result?.added ?? 0 })),
      onError: (error) => toast.error(failureText(error, t('media.syncFailed'))),
    });
  return (
    <View style={styles.sync}>
      <Txt v="small" style={styles.hint}>
        {t('media.emptyHint')}
      </Txt>
      <Button size="sm" variant="surface" icon="refresh-cw" label={t('media.sync')} loading={isPending} onPress={sync} />
    </View>
  );
}

const styles = StyleSheet.create({
  sync: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 4 },
  hint: { flex: 1 },
});
