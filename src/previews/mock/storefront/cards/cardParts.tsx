import { View } from 'react-native';
import type { MockProps, MockSpec } from '../../../theme/records';
import { Column, Label, type LabelProps, type Lettering, outline, Row, Spot, type StackProps } from '../../elements';
import { MockGlyph } from '../../MockGlyph';
import { styles } from '../../styles';
import { oldPrice } from '../sampleTexts';

type Themed = { m: MockSpec };
type PanelProps = Themed & StackProps & { padding?: number; bordered?: boolean };

/** A card with its own background, padding and round corners. */
export const Panel = ({ m, padding = 3, gap = 2.5, fill = m.surface, bordered, style, children }: PanelProps) => (
  <Column
    gap={gap}
    fill={fill}
    style={[styles.flex, { padding, borderRadius: m.radius.card }, bordered && outline(m.border), style]}
  >
    {children}
  </Column>
);

/** A card without padding or round corners. */
export const Bare = ({ centred, style, ...stack }: StackProps & { centred?: boolean }) => (
  <Column {...stack} style={[styles.flex, centred && styles.center, style]} />
);

/** Returns the radius of a box that is `inset` points inside a card. */
export const innerRadius = (m: MockSpec, inset: number) => Math.max(0, m.radius.card - inset);

type PictureProps = Themed & StackProps & { radius?: number; aspect?: number };

/** Represents the photo of a product. */
export const Picture = ({ m, fill, radius, aspect = m.imageAspect, style, children }: PictureProps) => (
  <View style={[styles.image, { aspectRatio: aspect, backgroundColor: fill, borderRadius: radius }, style]}>{children}</View>
);

/** An important text, such as a price. The default is the heading font and the text colour. */
export const Strong = ({ m, color = m.text, ...label }: Themed & Lettering & Pick<LabelProps, 'children'>) => (
  <Label font={m.headingFont} color={color} {...label} />
);

/** A less important text. */
export const Quiet = ({ m, color = m.textMuted, ...label }: Themed & Lettering & Pick<LabelProps, 'children'>) => (
  <Label font={m.bodyFont} color={color} {...label} />
);

export const OldPrice = ({ m, ctx }: Pick<MockProps, 'm' | 'ctx'>) => (
  <Quiet m={m} size={4.5} style={styles.strike}>
    {oldPrice(ctx.currency)}
  </Quiet>
);

/** The price, with a button at the end of the row. */
export const PriceRow = ({
  price,
  children,
  ...lettering
}: Themed & Lettering & { price: string } & Pick<StackProps, 'children'>) => (
  <Row>
    <Strong wide {...lettering}>
      {price}
    </Strong>
    {children}
  </Row>
);

type AddProps = Pick<StackProps, 'style'> & { main: string; ink: string; size?: number };

export const RoundAdd = ({ main, ink, size = 8, style }: AddProps) => (
  <Spot size={11} fill={main} style={style}>
    <MockGlyph name="add" size={size} color={ink} />
  </Spot>
);

/** A round add button whose plus is a text, not an icon. */
export const RoundPlus = ({ m, main, ink, style }: Themed & AddProps) => (
  <Spot size={11} fill={main} style={style}>
    <Strong m={m} size={9} lineHeight={11} color={ink}>
      +
    </Strong>
  </Spot>
);

/** The content of an "add to cart" button. */
export const AddToCart = ({ m, ctx, ink, upper }: Pick<MockProps, 'm' | 'ctx'> & { ink: string; upper?: boolean }) => (
  <>
    <MockGlyph name="add-shopping-cart" size={6.5} color={ink} />
    <Strong m={m} size={5.5} color={ink} upper={upper} style={styles.shrink}>
      {ctx.labels.add}
    </Strong>
  </>
);
