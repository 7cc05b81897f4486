/*
 * Draws the promotional banner of the storefront preview in one of three festive designs. SfHero
 * looks up m.hero in HEROES and hands its props to the chosen component. The designs take their
 * colours from the theme and replace a missing ornament or band with another colour.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, mixOver } from '../../theme/colours';
import type { MockProps } from '../../theme/records';
import { Line } from '../boxes';
import { Column, INTER, Label, Pill, Row, Spot } from '../elements';
import { Confetti, Ribbon } from '../festiveOrnaments';
import { Lantern, Sparkle } from '../glyphs';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { MockGlyph } from '../MockGlyph';
import { styles } from '../styles';
import { LIGHT_GOLD, SALE_RED, WHITE } from '../tones';
import { topBand } from './headers/headerParts';
import { useSaleDate } from './useSaleDate';

/**
 * The date and the greeting are literal text and ctx is not read, so this banner stays the same
 * whatever labels the preview uses. The ribbon and the flag share one ornament colour.
 */
function SfRibbonHero({ m, main }: MockProps) {
  const ornament = m.ornament ?? main;
  return (
    <Row gap={4} fill={m.surface} style={[ownStyles.card, { borderColor: m.border, borderRadius: m.radius.card }]}>
      <Column gap={3} style={styles.flex}>
        <Ribbon red={ornament} label="17 AGUSTUS" font={m.headingFont} />
        <Label font={m.headingFont} size={9} spacing={0.3} color={m.text}>
          Dirgahayu RI
        </Label>
        <Line color={m.line} width="64%" height={2} />
      </Column>
      <MockGlyph name="flag" size={17} color={ornament} />
    </Row>
  );
}

/**
 * The date pill reverses the colours of the banner, with band-coloured text on gold. For that
 * reason band and gold are resolved once at the top: separate fallbacks could drift apart.
 */
function SfMegaHero({ m, ctx }: MockProps) {
  const date = useSaleDate();
  const band = m.band ?? m.text;
  const gold = m.ornament ?? LIGHT_GOLD;
  return (
    <Column gap={4} fill={band} style={topBand(m.gap, 5, 0)}>
      <Confetti gold={gold} />
      <Row gap={4}>
        <Column gap={2} style={styles.flex}>
          <Label font={m.headingFont} size={14} lineHeight={16} color={gold}>
            MEGA SALE
          </Label>
          <Line color="rgba(255, 255, 255, 0.45)" width="70%" height={2} />
        </Column>
        <Pill height={18} inset={4} radius={3} fill={gold}>
          <Label font={m.headingFont} size={11} color={band}>
            {date}
          </Label>
        </Pill>
      </Row>
      <Pill height={11} inset={4} radius={3} gap={3} fill={mixOver(WHITE, band, 0.14)}>
        <Spot size={4} fill={SALE_RED} />
        <Label font={m.bodyFont} family={INTER} size={5.5} color={WHITE} wide>
          {ctx.labels.saleLive}
        </Label>
        <MockGlyph name="bolt" size={7} color={gold} />
      </Pill>
    </Column>
  );
}

/**
 * The height is fixed at 34. Borders take 2 and padding takes 10, which leaves 22. The badge (9),
 * two gaps (6) and the lower line (2) use 17 of that, so 5 remain for the upper line. The lantern
 * is positioned absolutely and takes no room in the column.
 */
function LanternHero({ m, main, ctx }: MockProps) {
  const ink = inkOnPrimary(main);
  return (
    <Column gap={3} fill={m.surface} style={[ownStyles.card, { height: 34, borderColor: m.border, borderRadius: m.radius.card }]}>
      <Pill height={9} inset={3} gap={1.5} fill={main} style={styles.selfStart}>
        <MockGlyph name="nightlight-round" size={5.5} color={ink} />
        <Sparkle size={4} color={ink} />
        <Label font={m.headingFont} size={5} color={ink}>
          {ctx.labels.newBadge}
        </Label>
      </Pill>
      <Line color={m.text} width="70%" />
      <Line color={m.line} width="50%" height={2} />
      <View style={ownStyles.lantern}>
        <Lantern gold={m.ornament ?? m.text} glow={main} />
      </View>
    </Column>
  );
}

/**
 * A hero name that is not listed here renders Nothing, so the banner is optional and needs no
 * separate none entry.
 */
const HEROES: Kinds = { ribbon: SfRibbonHero, megasale: SfMegaHero, lantern: LanternHero };

export function SfHero(props: MockProps) {
  const Hero = kindOf(HEROES, props.m.hero, Nothing);
  // Hero must be rendered as an element, not called as a function. SfMegaHero uses a hook, and
  // calling it directly would change the hook order of SfHero whenever the theme switches heroes.
  return <Hero {...props} />;
}

const ownStyles = StyleSheet.create({
  card: { borderWidth: 1, padding: 5 },
  lantern: { position: 'absolute', top: -1, right: 8 },
});
