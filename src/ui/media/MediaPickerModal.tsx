import { use, useState } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { OnSurfaceContext } from '@/kit/surface';
import '@/texts/common';
import '@/texts/media';
import { Txt } from '@/kit/Txt';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { ModalToasts } from '@/ui/toast/ToastLayer';
import { MediaTile, mediaGrid } from './MediaTile';
import { type MediaItem, useMediaList } from './mediaApi';

type Props = { open: boolean; onClose: () => void; onPick: (item: MediaItem) => void };

/** Lets the user choose a picture from the media library. A reopened modal still has its search, page and selection. */
export function MediaPickerModal({ open, onClose, onPick }: Props) {
  const t = useT();
  const theme = useTheme();
  const bottomInset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const [search, setSearch] = useState('');
  const [page, setPage] = useState(1);
  const [selected, setSelected] = useState<MediaItem>();
  const { data, isLoading, error, refetch } = useMediaList({ search, kind: 'IMAGE', page, limit: 30 });

  return (
    <Modal visible={open} animationType="slide" onRequestClose={onClose}>
      <OnSurfaceContext value={false}>
        <View style={[styles.column, { backgroundColor: theme.background, paddingBottom: 16 + bottomInset }]}>
          <Txt v="heading">{t('media.choose')}</Txt>
          <Input
            value={search}
            onChangeText={(text) => {
              setSearch(text);
              setPage(1);
            }}
            placeholder="Search"
            autoCapitalize="none"
          />
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.grid}>
            {isLoading && <Txt v="small">…</Txt>}
            {!data && error && (
              <View style={styles.gap}>
                <ErrorState title={t('media.notLoaded')} description={error.message} onRetry={refetch} />
              </View>
            )}
            {data?.rows.length === 0 && <Txt v="small">{t('media.empty')}</Txt>}
            {data?.rows.map((item) => (
              <MediaTile key={item.id} item={item} selected={item.id === selected?.id} onPress={() => setSelected(item)} />
            ))}
          </ScrollView>
          <View style={styles.buttons}>
            <Button
              variant="surface"
              label="‹"
              accessibilityLabel={t('media.previous')}
              disabled={!data?.meta?.has_prev_page}
              onPress={() => setPage(Math.max(1, page - 1))}
            />
            <Button
              variant="surface"
              label="›"
              accessibilityLabel={t('media.next')}
              disabled={!data?.meta?.has_next_page}
              onPress={() => setPage(page + 1)}
            />
            <View style={styles.gap} />
            <Button variant="surface" label="×" accessibilityLabel={t('common.close')} onPress={onClose} />
            <Button
              label={t('media.choose')}
              disabled={!selected}
              onPress={() => {
                if (selected) onPick(selected);
                onClose();
              }}
            />
          </View>
        </View>
      </OnSurfaceContext>
      <ModalToasts />
    </Modal>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, padding: 16, paddingTop: 48, gap: 12 },
  grid: { ...mediaGrid, paddingBottom: 24 },
  buttons: { flexDirection: 'row', gap: 8 },
  gap: { flex: 1 },
});
