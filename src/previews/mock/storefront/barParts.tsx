import { inkOnPrimary } from '../../theme/colours';
import type { PieceProps } from '../../theme/records';
import { Column, Label, type Lettering, Row, Spot, type StackProps } from '../elements';
import { MockGlyph, type MockGlyphName } from '../MockGlyph';
import { styles } from '../styles';

/** A dock whose items stand side by side. */
export const RowDock = ({ style, ...stack }: StackProps) => <Row {...stack} style={[styles.ctaDock, style]} />;

/** The cells of a bar share its free width. */
export const Cell = ({ style, ...stack }: StackProps) => <Column {...stack} style={[styles.flex, styles.ctaButton, style]} />;

type TabsProps = { names: MockGlyphName[]; size: number; color: string };

/** Tabs that are not chosen: a cell and an icon each. */
export const Tabs = ({ names, ...icon }: TabsProps) =>
  names.map((name) => (
    <Cell key={name}>
      <MockGlyph name={name} {...icon} />
    </Cell>
  ));

/** The first is chosen: it is lit, and has a dot under it. */
export const DottedTabs = ({ names, size, color, accent, gap }: TabsProps & { accent: string; gap: number }) =>
  names.map((name, i) => (
    <Cell key={name} gap={gap}>
      <MockGlyph name={name} size={size} color={i ? color : accent} />
      <Spot size={2.5} fill={i ? 'transparent' : accent} />
    </Cell>
  ));

/** By default as it is read on the main colour. */
export const CheckoutLabel = ({ m, main, ctx, color = inkOnPrimary(main), ...lettering }: PieceProps & Lettering) => (
  <Label font={m.headingFont} color={color} {...lettering}>
    {ctx.labels.checkout}
  </Label>
);

/** The chosen tab, spelt out. */
export const HomeTab = ({
  m,
  ctx,
  icon,
  ...lettering
}: Pick<PieceProps, 'm' | 'ctx'> & Lettering & { icon: number; color: string }) => (
  <>
    <MockGlyph name="home" size={icon} color={lettering.color} />
    <Label font={m.headingFont} {...lettering}>
      {ctx.labels.all}
    </Label>
  </>
);
