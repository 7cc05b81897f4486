/*
 * Picks the checkout bar named by the theme from four merged sets and passes the props on
 * unchanged; unknown names get DefaultBar.
 */
import { readableOn } from '../../theme/colours';
import type { MockProps } from '../../theme/records';
import { Dock, Pill, ruleAbove } from '../elements';
import { kindOf } from '../kinds';
import { CheckoutLabel } from './barParts';
import { ORNAMENTED_BARS } from './bars/ornamentedBars';
import { PLAIN_BARS } from './bars/plainBars';
import { SCHOOL_BARS } from './bars/schoolBars';
import { TAB_BARS } from './bars/tabBars';

export const BARS = { ...PLAIN_BARS, ...TAB_BARS, ...ORNAMENTED_BARS, ...SCHOOL_BARS };

/**
 * The label colour is computed with readableOn and passed explicitly, which replaces the
 * inkOnPrimary default of CheckoutLabel.
 */
const DefaultBar = ({ m, main, ctx }: MockProps) => (
  <Dock fill={m.surface} style={[{ padding: 5 }, ruleAbove(m.border)]}>
    <Pill height={14} radius={m.radius.button} fill={main}>
      <CheckoutLabel m={m} main={main} ctx={ctx} size={6.5} color={readableOn(main)} />
    </Pill>
  </Dock>
);

export function SfCheckout(props: MockProps) {
  const Bar = kindOf(BARS, props.m.components.checkout, DefaultBar);
  return <Bar {...props} />;
}
