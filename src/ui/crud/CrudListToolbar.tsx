import { StyleSheet, View } from 'react-native';
import { type Pair, usePick } from '@/core/i18n/translate';
import { SearchField } from '@/kit/Input';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { Skeleton } from '@/ui/skeleton/Skeleton';

export type CrudViewMode = 'list' | 'table' | 'thumbnail';

const MODES: { key: CrudViewMode; icon: string; name: Pair }[] = [
  { key: 'list', icon: 'layout', name: { id: 'Daftar', en: 'List' } },
  { key: 'table', icon: 'list', name: { id: 'Tabel', en: 'Table' } },
  { key: 'thumbnail', icon: 'grid', name: { id: 'Kisi', en: 'Grid' } },
];
const LIMITS = [10, 20, 50];

type Props = {
  search: string;
  onSearchChange: (search: string) => void;
  /** Rows per page. */
  limit?: number;
  limits?: readonly number[];
  onLimitChange?: (limit: number) => void;
  filterSummary?: string;
  loading?: boolean;
  viewMode?: CrudViewMode;
  onViewModeChange?: (mode: CrudViewMode) => void;
};

export function CrudListToolbar({
  search,
  onSearchChange,
  limit = 20,
  limits = LIMITS,
  onLimitChange,
  filterSummary,
  loading,
  viewMode = 'list',
  onViewModeChange,
}: Props) {
  const pick = usePick();
  const modes = MODES.map(({ name, ...mode }) => ({ ...mode, accessibilityLabel: pick(name) }));
  return (
    <View style={styles.toolbar}>
      <SearchField value={search} onChangeText={onSearchChange} />
      <View style={styles.row}>
        <Segmented options={modes} value={viewMode} onChange={(mode) => onViewModeChange?.(mode)} style={widthOf(modes.length)} />
        <Segmented
          options={limits.map((size) => ({ key: size, label: String(size) }))}
          value={limit}
          onChange={(size) => onLimitChange?.(size)}
          style={widthOf(limits.length)}
        />
        {loading ? (
          <Skeleton width={72} height={20} radius={999} />
        ) : (
          !!filterSummary && (
            <Txt v="small" numberOfLines={1} style={styles.summary}>
              {filterSummary}
            </Txt>
          )
        )}
      </View>
    </View>
  );
}

/** A `Segmented` divides its own width among its segments. Here it does not stretch, so it needs a fixed width. */
const widthOf = (segments: number) => ({ width: segments * 42 + 8 });

const styles = StyleSheet.create({
  toolbar: { gap: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  summary: { flexShrink: 1, marginLeft: 'auto' },
});
