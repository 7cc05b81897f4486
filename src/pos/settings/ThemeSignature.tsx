import { Fragment, type ReactNode } from 'react';
import { StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { shiftHue } from '@/lib/look/colour';
import { GradientFill } from '@/pos/kit/GradientFill';
import { EdgeStrip } from '@/pos/styles/ornaments/EdgeStrip';
import { pastelOf, washOf } from '@/pos/theme/fills';
import { C, F } from '@/pos/theme/mapping';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { Text } from '@/pos/ui/native';

const bold = (color: string, size = 11): TextStyle => ({ fontFamily: 'Lato-Bold', fontSize: F(size), color });
const plain = (color: string, size = 11): TextStyle => ({ fontFamily: 'Lato-Medium', fontSize: F(size), color });

/** Shows a sample of a theme's special feature, such as its gradient or its pastel colours. Some themes have none. */
export function PosThemeSignature({ t: theme, primary }: { t: PosTheme; primary: string }) {
  if (theme.gradient)
    return (
      <Captioned title="Pay">
        <View style={styles.pill}>
          <GradientFill from={primary} to={shiftHue(primary, theme.gradient.shift)} radius={14} />
        </View>
      </Captioned>
    );
  if (theme.paper) return <Receipt theme={theme} paper={theme.paper} />;
  if (theme.pastel)
    return (
      <Swatches title="Pastel colors" fills={theme.pastel.hues.map((_, i) => pastelOf(theme, primary, i))} shape={styles.pastel}>
        {!!theme.ornament && <Text style={bold(primary, 14)}>{theme.ornament}</Text>}
      </Swatches>
    );
  if (theme.wash)
    return (
      <Swatches title="Product tints" fills={theme.wash.hues.map((_, i) => washOf(theme, primary, i))} shape={styles.tint} />
    );
  if (theme.table) return <Table theme={theme} table={theme.table} />;
  return theme.hints && theme.layout.shortcutHints ? <Shortcuts theme={theme} hints={theme.hints} /> : null;
}

const Captioned = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.captioned}>
    <Text style={bold(C('#6B7280', 'fg'))}>{title}</Text>
    {children}
  </View>
);

type SwatchesProps = { title: string; fills: (string | null)[]; shape: ViewStyle; children?: ReactNode };

export const Swatches = ({ title, fills, shape, children }: SwatchesProps) => (
  <Captioned title={title}>
    {fills.map((fill, i) => (
      <View key={i} style={[styles.swatch, shape, { backgroundColor: fill ?? undefined }]} />
    ))}
    {children}
  </Captioned>
);

function Receipt({ theme: { pay, edge }, paper }: { theme: PosTheme; paper: NonNullable<PosTheme['paper']> }) {
  const onBar = [bold(pay?.fg ?? paper.fill, 12), styles.spaced];
  return (
    <View style={styles.receipt}>
      <View style={[styles.paper, { backgroundColor: paper.fill }]}>
        <View style={styles.ends}>
          <Text style={plain(paper.rule, 12)}>2 x 12,000</Text>
          <Text style={bold(paper.rule, 12)}>24,000</Text>
        </View>
        <View style={[styles.rule, { borderColor: paper.rule }]} />
        <View style={[styles.ends, styles.payBar, { backgroundColor: pay?.fill ?? paper.rule }]}>
          <Text style={onBar}>Pay</Text>
          <Text style={onBar}>▸ 24,000</Text>
        </View>
      </View>
      {edge && <EdgeStrip kind={edge} side="bottom" color={paper.fill} size={6} />}
    </View>
  );
}

const COLUMNS: Record<string, string> = { sku: 'SKU', name: 'Product', stock: 'Stock', price: 'Price' };
const SAMPLES = [
  ['KP-01', 'Kopi Susu', '48', '18,000'],
  ['TH-02', 'Es Teh', '3', '8,000'],
];
const cellStyle = (wide: boolean, right: boolean): TextStyle => ({
  width: wide ? 84 : 52,
  padding: 4,
  textAlign: right ? 'right' : 'left',
});

function Table({ theme: { colors }, table }: { theme: PosTheme; table: NonNullable<PosTheme['table']> }) {
  return (
    <View style={[styles.table, { borderColor: colors.border }]}>
      <View style={[styles.cells, { backgroundColor: table.head }]}>
        {(table.columns ?? Object.keys(COLUMNS)).map((key) => (
          <Text
            key={key}
            style={[bold(colors.textMuted, 9), styles.capitals, cellStyle(key === 'name', key === 'stock' || key === 'price')]}
          >
            {COLUMNS[key] ?? key}
          </Text>
        ))}
      </View>
      {SAMPLES.map((row, index) => (
        <View
          key={row[0]}
          style={[styles.cells, styles.ruled, { borderColor: table.rule }, index > 0 && { backgroundColor: table.zebra }]}
        >
          {row.map((text, i) => (
            <Text key={text} style={[(i === 3 ? bold : plain)(colors.text), styles.figures, cellStyle(i === 1, i > 1)]}>
              {text}
            </Text>
          ))}
        </View>
      ))}
    </View>
  );
}

const ACTIONS: Record<string, string> = { pay: 'Pay', search: 'Search' };

const Shortcuts = ({ theme: { colors }, hints }: { theme: PosTheme; hints: Record<string, string> }) => (
  <Captioned title="Keyboard shortcuts">
    {Object.entries(hints).map(([action, hint]) => (
      <Fragment key={action}>
        <View style={[styles.keyCap, { borderColor: colors.border }]}>
          <Text style={bold(colors.textMuted, 10)}>{hint}</Text>
        </View>
        <Text style={plain(colors.text)}>{ACTIONS[action] ?? action}</Text>
      </Fragment>
    ))}
  </Captioned>
);

const styles = StyleSheet.create({
  captioned: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  pill: { width: 120, height: 28 },
  swatch: { width: 22, height: 22 },
  pastel: { borderRadius: 11, borderWidth: 2, borderColor: '#FFFFFF' },
  tint: { width: 34, height: 26, borderRadius: 10 },
  receipt: { width: 220 },
  paper: { padding: 10, gap: 8 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  rule: { borderTopWidth: 1, borderStyle: 'dashed' },
  payBar: { paddingHorizontal: 10, paddingVertical: 7 },
  spaced: { textTransform: 'uppercase', letterSpacing: 1.5 },
  table: { alignSelf: 'flex-start', overflow: 'hidden', borderWidth: 1, borderRadius: 6, backgroundColor: '#FFFFFF' },
  cells: { flexDirection: 'row' },
  ruled: { borderTopWidth: 1 },
  capitals: { textTransform: 'uppercase' },
  figures: { fontVariant: ['tabular-nums'] },
  keyCap: {
    minWidth: 22,
    minHeight: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderBottomWidth: 2,
    borderRadius: 4,
    backgroundColor: '#FFFFFF',
  },
});
