/*
 * Draws the category tabs of the till in the variant named by `components.tabs`. The name is
 * looked up twice: PosTabs first searches the complete rows in ROWS and otherwise renders ChipRow,
 * whose chips then search CHIPS. So `neo` passes through ROWS and gets its chip style, while a
 * name in neither table ends as a row of plain pills. A name in both tables would never reach its
 * chip style.
 */
import { View, type ViewStyle } from 'react-native';
import { inkOnPrimary, readableOn } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { HardShadow, Line } from '../boxes';
import { Label, Row } from '../elements';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { styles } from '../styles';
import { pageAccent } from '../tones';
import { PosBubbleTabs, PosCategoryBlocks, PosDashedTabs, PosDropdownTabs, PosGlassTabs, PosRingTabs } from './tabRows';

/**
 * `placeholder` is the width of the grey line in an inactive chip.
 */
type TabProps = PosMockProps & { active: boolean; placeholder: number };

/** `fill` is the colour of the active chip. The other chips have the surface colour. `box` can replace both colours. */
type ChipStyle = { box: ViewStyle; fill?: string; label?: string; size?: number; bar?: string; shadow?: number };

/**
 * Each function is called once per chip and returns only what differs from the defaults in PosTab.
 */
const CHIPS: Record<string, (tab: TabProps) => ChipStyle> = {
  pill: ({ m, active }) => ({ box: { borderRadius: 999, borderColor: m.border, borderWidth: active ? 0 : 1 } }),
  // The transparent box also overrides the main colour of the active chip. The label therefore
  // stands on the page and needs an accent made for it.
  underline: ({ m, main, active }) => ({
    box: { paddingHorizontal: 1, backgroundColor: 'transparent', borderColor: main, borderBottomWidth: active ? 1.5 : 0 },
    label: pageAccent(m, main),
  }),
  // Spreading `false` adds nothing, so the active chip gets no shadow.
  bigPill: ({ active }) => ({
    box: { height: 15, paddingHorizontal: 8, borderRadius: 999, ...(!active && styles.softShadow) },
    size: 6.5,
  }),
  darkPill: ({ m, main, active }) => ({ box: { borderRadius: 999, borderWidth: 1, borderColor: active ? main : m.border } }),
  square: () => ({ box: { borderWidth: 1, borderColor: '#000000' }, fill: '#000000', label: '#FFFFFF', bar: '#BDBDBD' }),
  neo: ({ m, main, active }) => ({
    box: { height: 11, borderRadius: m.radius.button, borderWidth: m.borderWidth, borderColor: '#000000' },
    label: inkOnPrimary(main),
    bar: '#000000',
    shadow: active ? 1.5 : 0,
  }),
  // The active chip is marked mainly by its thicker border, because its fill may be the plain
  // surface colour.
  outlined: ({ m, active }) => ({
    box: {
      height: 14,
      paddingHorizontal: 6,
      borderRadius: m.radius.button,
      borderWidth: active ? 2.5 : m.borderWidth,
      borderColor: '#000000',
    },
    fill: m.selectedFill ?? m.surface,
    label: '#000000',
    size: 6.5,
    bar: '#000000',
  }),
  inkPill: ({ m, active }) => ({
    box: { height: 11, paddingHorizontal: 6, borderRadius: 999, ...(!active && styles.softShadow) },
    fill: m.text,
    label: '#FFFFFF',
  }),
};

/**
 * A default applies when the chip style leaves a field out. `box` comes last in the style list, so
 * its colours win over the background chosen here.
 */
function PosTab(tab: TabProps) {
  const { m, main, ctx, active, placeholder } = tab;
  const {
    box,
    fill = main,
    label = readableOn(main),
    size = 5.5,
    bar = m.line,
    shadow,
  } = kindOf(CHIPS, m.components.tabs, CHIPS.pill)(tab);
  return (
    <HardShadow offset={shadow} radius={m.radius.button}>
      <View style={[styles.chip, { backgroundColor: active ? fill : m.surface }, box]}>
        {active ? (
          <Label font={m.headingFont} size={size * m.fontScale} color={label}>
            {ctx.labels.all}
          </Label>
        ) : (
          <Line color={bar} width={placeholder} height={2} />
        )}
      </View>
    </HardShadow>
  );
}

/**
 * The first width is 0 because that chip is active and shows its label instead of a line. The
 * theme `bigPill` has two chips instead of four, since each one takes more room.
 */
function ChipRow(props: PosMockProps) {
  const { components, border } = props.m;
  const underlined = components.tabs === 'underline';
  return (
    <Row gap={underlined ? 7 : 3} style={underlined && { borderBottomWidth: 1, borderColor: border }}>
      {(components.tabs === 'bigPill' ? [0, 16] : [0, 14, 16, 12]).map((width, i) => (
        <PosTab key={i} {...props} active={i === 0} placeholder={width} />
      ))}
    </Row>
  );
}

const ROWS: Kinds<PosMockProps> = {
  blocks: PosCategoryBlocks,
  glassBar: PosGlassTabs,
  dashed: PosDashedTabs,
  bubble: PosBubbleTabs,
  ring: PosRingTabs,
  dropdown: PosDropdownTabs,
  // The theme "pro" has its categories at the side.
  sidebar: Nothing,
};

export function PosTabs(props: PosMockProps) {
  const Kind = kindOf(ROWS, props.m.components.tabs, ChipRow);
  return <Kind {...props} />;
}
