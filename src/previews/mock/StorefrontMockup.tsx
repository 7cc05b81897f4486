/*
 * Draws a small picture of a storefront page from a preset and a shop context. Both are merged
 * into `mockProps`, which goes to the background pattern and to each section of the page. The
 * sections stand in a padded column from header to grid, and the checkout follows outside it.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { tintOverWhite } from '../theme/colours';
import type { MockContext, ThemePreset } from '../theme/records';
import { Fitted } from './Fitted';
import { AuroraPage } from './gradients';
import { type Kinds, kindOf, Nothing } from './kinds';
import { MockFrame } from './MockFrame';
import { KraftGrain } from './paperOrnaments';
import { ChalkDust, RuledPaper } from './schoolOrnaments';
import { SfCheckout } from './storefront/SfCheckout';
import { SfChips } from './storefront/SfChips';
import { SfGrid } from './storefront/SfGrid';
import { SfHeader } from './storefront/SfHeader';
import { SfHero } from './storefront/SfHero';
import { SfSection } from './storefront/SfSection';
import { Checker } from './strips';
import { styles } from './styles';

/**
 * Most entries take the mock props as they are. `checker` needs a wrapper, because `Checker`
 * expects a colour.
 */
const PATTERNS: Kinds = {
  checker: ({ m }) => <Checker color={m.text} />,
  aurora: AuroraPage,
  kraft: KraftGrain,
  chalk: ChalkDust,
  ruled: RuledPaper,
};

export const StorefrontMockup = memo(function StorefrontMockup(props: { preset: ThemePreset; context: MockContext }) {
  const m = props.preset.mock;
  const mockProps = { m, main: props.context.mainColor, ctx: props.context };
  // A preset without a pattern gets `Nothing`, so the JSX below needs no condition.
  const Pattern = kindOf(PATTERNS, m.pattern, Nothing);
  // The pattern is rendered first so that the sections are painted over it.
  return (
    <MockFrame page={m.pageBg ?? tintOverWhite(mockProps.main, 0.06)} style={styles.sfFrame}>
      <Fitted>
        <Pattern {...mockProps} />
        <View style={{ padding: m.gap, gap: m.gap }}>
          <SfHeader {...mockProps} />
          <SfHero {...mockProps} />
          <SfChips {...mockProps} />
          <SfSection {...mockProps} />
          <SfGrid {...mockProps} />
        </View>
        <SfCheckout {...mockProps} />
      </Fitted>
    </MockFrame>
  );
});
