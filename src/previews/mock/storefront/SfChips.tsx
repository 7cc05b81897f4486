/*
 * Chooses the row of category chips for the storefront preview. SfChips looks up the theme's chip
 * style in CHIP_ROWS, and a style without its own row goes to StyledChips, which passes all props
 * on to SfChip.
 */
import type { MockProps } from '../../theme/records';
import { Row } from '../elements';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { styles } from '../styles';
import { SfCategorySquares, SfCircleChips, SfPastelBubbleChips, SfProduceChips, SfStoryChips } from './chips/iconRows';
import {
  SfBevelChips,
  SfBubbleChips,
  SfCouponChips,
  SfFlagChips,
  SfGlassChips,
  SfNeonChips,
  SfRectChips,
  SfSegmentedChips,
  SfSkewChips,
  SfTagChips,
} from './chips/labelRows';
import { SfChip } from './chips/StyledChip';

/**
 * The entry none is needed to hide the row: leaving it out would send that name to StyledChips,
 * which draws chips.
 */
export const CHIP_ROWS: Kinds = {
  none: Nothing,
  produce: SfProduceChips,
  neon: SfNeonChips,
  tags: SfTagChips,
  coupons: SfCouponChips,
  pastelBubbles: SfPastelBubbleChips,
  segmented: SfSegmentedChips,
  circles: SfCircleChips,
  rect: SfRectChips,
  stories: SfStoryChips,
  skew: SfSkewChips,
  glass: SfGlassChips,
  bubble: SfBubbleChips,
  flags: SfFlagChips,
  squares: SfCategorySquares,
  bevel: SfBevelChips,
};

/** A row of three chips in the style `components.chips`. Used if this style is not in `CHIP_ROWS`. */
function StyledChips(props: MockProps) {
  const underlined = props.m.components.chips === 'underline';
  // The placeholder numbers double as React keys, so they must stay distinct. Without underlining,
  // style is false, which React Native ignores.
  return (
    <Row gap={underlined ? 9 : 3} style={underlined && styles.ctaButton}>
      {[0, 14, 18].map((placeholder, i) => (
        <SfChip key={placeholder} {...props} active={i === 0} placeholder={placeholder} />
      ))}
    </Row>
  );
}

export function SfChips(props: MockProps) {
  const Chips = kindOf(CHIP_ROWS, props.m.components.chips, StyledChips);
  return <Chips {...props} />;
}
