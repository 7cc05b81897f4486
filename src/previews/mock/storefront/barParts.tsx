import { inkOnPrimary } from '../../theme/colours';
import type { MockProps } from '../../theme/records';
import { Column, Label, type Lettering, Row, Spot, type StackProps } from '../elements';
import { MockGlyph, type MockGlyphName } from '../MockGlyph';
import { styles } from '../styles';

/** A row at the bottom edge of the preview. */
export const RowDock = ({ style, ...stack }: StackProps) => <Row {...stack} style={[styles.ctaDock, style]} />;

/** A cell of a bar. All cells have the same width. */
export const Cell = ({ style, ...stack }: StackProps) => <Column {...stack} style={[styles.flex, styles.ctaButton, style]} />;

type TabsProps = { names: MockGlyphName[]; size: number; color: string };

export const Tabs = ({ names, ...icon }: TabsProps) =>
  names.map((name) => (
    <Cell key={name}>
      <MockGlyph name={name} {...icon} />
    </Cell>
  ));

/** Tabs with icons. The first one is active and has another colour and a dot. */
export const DottedTabs = ({ names, size, color, accent, gap }: TabsProps & { accent: string; gap: number }) =>
  names.map((name, i) => (
    <Cell key={name} gap={gap}>
      <MockGlyph name={name} size={size} color={i ? color : accent} />
      <Spot size={2.5} fill={i ? 'transparent' : accent} />
    </Cell>
  ));

export const CheckoutLabel = ({ m, main, ctx, color = inkOnPrimary(main), ...lettering }: MockProps & Lettering) => (
  <Label font={m.headingFont} color={color} {...lettering}>
    {ctx.labels.checkout}
  </Label>
);

/** The active tab, with its label. */
export const HomeTab = ({
  m,
  ctx,
  icon,
  ...lettering
}: Pick<MockProps, 'm' | 'ctx'> & Lettering & { icon: number; color: string }) => (
  <>
    <MockGlyph name="home" size={icon} color={lettering.color} />
    <Label font={m.headingFont} {...lettering}>
      {ctx.labels.all}
    </Label>
  </>
);
