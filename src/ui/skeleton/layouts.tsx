import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Radius } from '@/core/theme/tokens';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Skeleton } from './Skeleton';

const repeat = (count: number, render: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => render(index));

function SkeletonSurface({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  return <View style={[raised(useUi()), styles.surface, style]}>{children}</View>;
}

type TextProps = { lines?: number; lineHeight?: number; gap?: number; lastLineWidth?: DimensionValue };

export function SkeletonText({ lines = 2, lineHeight = 12, gap = 8, lastLineWidth = '60%' }: TextProps) {
  return (
    <View style={{ gap }}>
      {repeat(lines, (line) => (
        <Skeleton key={line} height={lineHeight} width={line > 0 && line === lines - 1 ? lastLineWidth : '100%'} />
      ))}
    </View>
  );
}

export function SkeletonCard({ withMedia = true }: { withMedia?: boolean }) {
  return (
    <SkeletonSurface style={styles.padded}>
      <View style={styles.row}>
        {withMedia && <Skeleton width={44} height={44} radius={Radius.sm} />}
        <View style={[styles.lines, styles.fills]}>
          <Skeleton width="68%" height={14} />
          <Skeleton width="42%" height={12} />
        </View>
        <Skeleton width={56} height={24} radius={Radius.pill} />
      </View>
    </SkeletonSurface>
  );
}

export function SkeletonList({ count = 5, withMedia }: { count?: number; withMedia?: boolean }) {
  return (
    <View style={styles.list}>
      {repeat(count, (index) => (
        <SkeletonCard key={index} withMedia={withMedia} />
      ))}
    </View>
  );
}

export function SkeletonRows({ count = 4, withIcon = true }: { count?: number; withIcon?: boolean }) {
  return (
    <View style={styles.rows}>
      {repeat(count, (index) => (
        <View key={index} style={styles.row}>
          {withIcon && <Skeleton width={36} height={36} radius={Radius.pill} />}
          <View style={[styles.closeLines, styles.fills]}>
            <Skeleton width="58%" height={13} />
            <Skeleton width="36%" height={11} />
          </View>
          <Skeleton width={64} height={13} />
        </View>
      ))}
    </View>
  );
}

/** Placeholders for figures, two in a row. Set `bare` to leave out the cards around them. */
export function SkeletonStats({ count = 4, bare = false }: { count?: number; bare?: boolean }) {
  const Tile = bare ? View : SkeletonSurface;
  return (
    <View style={styles.stats}>
      {repeat(count, (index) => (
        <Tile key={index} style={[styles.stat, !bare && styles.padded]}>
          <View style={styles.lines}>
            <Skeleton width="55%" height={11} />
            <Skeleton width="80%" height={22} radius={6} />
          </View>
        </Tile>
      ))}
    </View>
  );
}

type SectionProps = { rows?: number; subtitle?: boolean; children?: ReactNode };

export function SkeletonSection({ rows = 3, subtitle = true, children }: SectionProps) {
  return (
    <SkeletonSurface style={styles.section}>
      <View style={styles.lines}>
        <Skeleton width="42%" height={16} />
        {subtitle && <Skeleton width="72%" height={12} />}
      </View>
      {children ?? <SkeletonRows count={rows} />}
    </SkeletonSurface>
  );
}

export function SkeletonForm({ fields = 4, bare = false }: { fields?: number; bare?: boolean }) {
  const form = (
    <View style={styles.form}>
      {repeat(fields, (index) => (
        <View key={index} style={styles.closeLines}>
          <Skeleton width="30%" height={11} />
          <Skeleton height={44} radius={Radius.sm} />
        </View>
      ))}
      <Skeleton height={46} radius={Radius.pill} style={styles.button} />
    </View>
  );
  return bare ? form : <SkeletonSurface style={styles.section}>{form}</SkeletonSurface>;
}

export function SkeletonHero() {
  return (
    <SkeletonSurface style={styles.section}>
      <View style={styles.row}>
        <Skeleton width={44} height={44} radius={Radius.pill} />
        <View style={[styles.lines, styles.fills]}>
          <Skeleton width="40%" height={12} />
          <Skeleton width="65%" height={26} radius={6} />
        </View>
      </View>
      <SkeletonStats count={2} bare />
    </SkeletonSurface>
  );
}

export function SkeletonPage({ stats = 4, sections = 2 }: { stats?: number; sections?: number }) {
  return (
    <View style={styles.page}>
      {stats > 0 && <SkeletonStats count={stats} />}
      {repeat(sections, (index) => (
        <SkeletonSection key={index} rows={index === 0 ? 4 : 3} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  surface: { borderRadius: Radius.md },
  padded: { padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  lines: { gap: 8 },
  closeLines: { gap: 4 },
  fills: { flex: 1 },
  list: { gap: 10 },
  rows: { gap: 18, paddingVertical: 4 },
  stats: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  stat: { flexGrow: 1, flexBasis: '45%' },
  section: { padding: 18, gap: 18, borderRadius: Radius.lg },
  form: { gap: 16 },
  button: { marginTop: 4 },
  page: { gap: 12 },
});
