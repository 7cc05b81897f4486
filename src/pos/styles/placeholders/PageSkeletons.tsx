import type { ReactNode } from 'react';
import { type DimensionValue, View, type ViewStyle } from 'react-native';
import { themedSheet } from '@/pos/theme/active';
import { BW, C, R } from '@/pos/theme/mapping';
import { AfterAMoment } from './AfterAMoment';
import { ThemedShimmer } from './Shimmer';
import type { ShimmerBox } from './shimmerBox';

type BarProps = Pick<ShimmerBox, 'rounded' | 'mt'> & { w?: DimensionValue; h: number | `${number}%`; flex?: number };

const Bar = ({ w, h, rounded = 'lg', ...rest }: BarProps) => (
  <ThemedShimmer width={w as ShimmerBox['width']} height={h} rounded={rounded} {...rest} />
);

type BoxProps = { gap?: number; style?: ViewStyle; children: ReactNode };

const Column = ({ gap, style, children }: BoxProps) => <View style={[{ gap }, style]}>{children}</View>;
const Row = ({ gap, style, children }: BoxProps) => <View style={[styles.row, { gap }, style]}>{children}</View>;
const PageCard = ({ gap, style, children }: BoxProps) => <View style={[styles.card, { gap }, style]}>{children}</View>;

const BARS = ['24%', '42%', '58%', '34%', '74%', '48%', '64%', '40%'] as const;
const THREE = [0, 1, 2];
const FOUR = [0, 1, 2, 3];

type HomeProps = { /** Of the four tiles at the bottom. */ cardWidth?: DimensionValue; isMobile?: boolean };

/** Stands in for the home tab while its figures load. */
export const HomePosSkeleton = ({ cardWidth = '48.5%', isMobile = true }: HomeProps) => (
  <AfterAMoment>
    <Column gap={20} style={styles.home}>
      <PageCard>
        <Row>
          <Column gap={12} style={styles.texts}>
            <Bar w={96} h={12} />
            <Bar w={isMobile ? '72%' : '48%'} h={32} />
            <Bar w="88%" h={12} />
          </Column>
          <Bar w={58} h={58} rounded="2xl" />
        </Row>
      </PageCard>
      <Row gap={12}>
        {[0, 1].map((key) => (
          <PageCard key={key} gap={12} style={styles.share}>
            <Bar w={64} h={12} />
            <Bar w={78} h={20} />
          </PageCard>
        ))}
      </Row>
      <PageCard gap={16} style={styles.flat}>
        <Row>
          <Column gap={8} style={styles.texts}>
            <Bar w={148} h={20} />
            <Bar w="72%" h={12} />
          </Column>
          <Bar w={48} h={48} rounded="2xl" />
        </Row>
        <Row gap={8}>
          {THREE.map((key) => (
            <Column key={key} gap={8} style={styles.inset}>
              <Bar w="70%" h={12} />
              <Bar w="58%" h={16} />
            </Column>
          ))}
        </Row>
      </PageCard>
      <Column gap={8}>
        <Bar w={138} h={28} />
        <Bar w={210} h={12} />
      </Column>
      <PageCard gap={12}>
        <Bar w={220} h={20} />
        <Row>
          {THREE.map((key) => (
            <Column key={key} gap={8}>
              <Bar w={58} h={12} />
              <Bar w={78} h={20} />
            </Column>
          ))}
        </Row>
        <Row gap={4} style={styles.chart}>
          {BARS.map((height) => (
            <Bar key={height} h={height} flex={1} />
          ))}
        </Row>
      </PageCard>
      <Row style={styles.wrap}>
        {FOUR.map((key) => (
          <PageCard key={key} gap={16} style={{ ...styles.tile, width: cardWidth }}>
            <Bar w={80} h={80} rounded="3xl" />
            <Bar w="72%" h={16} />
            <Bar w="58%" h={12} />
          </PageCard>
        ))}
      </Row>
    </Column>
  </AfterAMoment>
);

/** Stands in for the notifications while they load. */
export const NotificationsSkeleton = ({ count = 7 }) => (
  <AfterAMoment>
    <Column gap={12} style={styles.list}>
      {Array.from({ length: count }, (_, key) => (
        <PageCard key={key} gap={8} style={styles.notice}>
          <Row>
            <Bar w="58%" h={16} />
            <Bar w={42} h={20} rounded="full" />
          </Row>
          <Bar w="92%" h={12} />
          <Bar w="76%" h={12} />
          <Bar w={96} h={12} mt={1} />
        </PageCard>
      ))}
    </Column>
  </AfterAMoment>
);

const styles = themedSheet(
  () =>
    ({
      row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
      card: {
        padding: 20,
        borderRadius: R(24) as number,
        backgroundColor: C('#FCFCFB'),
        borderWidth: BW(1) as number,
        borderColor: C('#DDE4EA', 'bd'),
      },
      inset: {
        flex: 1,
        padding: 12,
        borderRadius: R(16) as number,
        backgroundColor: C('#F7F9FB'),
        borderWidth: BW(1) as number,
        borderColor: C('#E2E8F0', 'bd'),
      },
      home: { paddingHorizontal: 20, paddingVertical: 16 },
      texts: { flex: 1, paddingRight: 16 },
      share: { flex: 1, padding: 16 },
      flat: { paddingVertical: 16 },
      chart: { height: 64, alignItems: 'flex-end' },
      wrap: { flexWrap: 'wrap' },
      tile: { alignItems: 'center', marginBottom: 12 },
      list: { padding: 16, paddingBottom: 40 },
      notice: { padding: 16 },
    }) as const,
);
