import { use, useState } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { OnSurfaceContext } from '@/kit/surface';
import '@/texts/common';
import '@/texts/media';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { Button, ButtonText } from '@/ui/primitives/ClassButton';
import { Input, InputField } from '@/ui/primitives/ClassInput';
import { HStack } from '@/ui/primitives/Stacks';
import { ThemedText } from '@/ui/primitives/Themed';
import { ModalToasts } from '@/ui/toast/ToastLayer';
import { MediaTile, mediaGrid } from './MediaTile';
import { type MediaItem, useMediaList } from './mediaApi';

type Props = { open: boolean; onClose: () => void; onPick: (item: MediaItem) => void };

/** Chooses one picture of the library. It stays as it was left while its form is on screen. */
export function MediaPickerModal({ open, onClose, onPick }: Props) {
  const t = useT();
  const theme = useTheme();
  const deviceBar = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const [search, setSearch] = useState('');
  const [page, setPage] = useState(1);
  const [selected, setSelected] = useState<MediaItem>();
  const { data, isLoading, error, refetch } = useMediaList({ search, kind: 'IMAGE', page, limit: 30 });

  return (
    <Modal visible={open} animationType="slide" onRequestClose={onClose}>
      <OnSurfaceContext value={false}>
        <View style={[styles.column, { backgroundColor: theme.background, paddingBottom: 16 + deviceBar }]}>
          <ThemedText type="subtitle">{t('media.choose')}</ThemedText>
          <Input>
            <InputField
              value={search}
              onChangeText={(text) => {
                setSearch(text);
                setPage(1);
              }}
              placeholder="Search"
              autoCapitalize="none"
            />
          </Input>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.grid}>
            {isLoading && <ThemedText type="small">…</ThemedText>}
            {!data && error && (
              <View style={styles.gap}>
                <ErrorState title={t('media.notLoaded')} description={error.message} onRetry={refetch} />
              </View>
            )}
            {data?.rows.length === 0 && <ThemedText type="small">{t('media.empty')}</ThemedText>}
            {data?.rows.map((item) => (
              <MediaTile key={item.id} item={item} selected={item.id === selected?.id} onPress={() => setSelected(item)} />
            ))}
          </ScrollView>
          <HStack space="sm">
            <Button
              variant="outline"
              accessibilityLabel={t('media.previous')}
              isDisabled={!data?.meta?.has_prev_page}
              onPress={() => setPage(Math.max(1, page - 1))}
            >
              <ButtonText>‹</ButtonText>
            </Button>
            <Button
              variant="outline"
              accessibilityLabel={t('media.next')}
              isDisabled={!data?.meta?.has_next_page}
              onPress={() => setPage(page + 1)}
            >
              <ButtonText>›</ButtonText>
            </Button>
            <View style={styles.gap} />
            <Button variant="outline" accessibilityLabel={t('common.close')} onPress={onClose}>
              <ButtonText>×</ButtonText>
            </Button>
            <Button
              isDisabled={!selected}
              onPress={() => {
                if (selected) onPick(selected);
                onClose();
              }}
            >
              <ButtonText>{t('media.choose')}</ButtonText>
            </Button>
          </HStack>
        </View>
      </OnSurfaceContext>
      <ModalToasts />
    </Modal>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, padding: 16, paddingTop: 48, gap: 12 },
  grid: { ...mediaGrid, paddingBottom: 24 },
  gap: { flex: 1 },
});
