import { StyleSheet, View } from 'react-native';
import { withAlpha } from '../../../theme/colours';
import type { MockProps } from '../../../theme/records';
import { Column, Label, outline, Pill, Row, Spacer } from '../../elements';
import { LeafDivider, Sparkle } from '../../glyphs';
import { DiamondDivider, GradientFill } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { neonStops } from '../../NeonFrame';
import { HandUnderline } from '../../paperOrnaments';
import { Slant } from '../../Slant';
import { LaceDivider, Stripes, WavyLine } from '../../strips';
import { styles } from '../../styles';
import { CARBON, SALE_GOLD, WHITE } from '../../tones';
import { useSaleDate } from '../useSaleDate';
import { Kicker, SeeAll, Title } from './titleParts';

function SaleTitle({ m, main, ctx }: MockProps) {
  const date = useSaleDate();
  const gold = m.ornament ?? SALE_GOLD;
  return (
    <Row gap={4}>
      <Title m={m} ctx={ctx} size={9} upper />
      <Pill height={10} inset={3.5} gap={1} fill={m.band ?? m.text}>
        <MockGlyph name="bolt" size={6} color={gold} />
        <Label font={m.headingFont} size={5.5} color={gold}>
          {date}
        </Label>
      </Pill>
      <Spacer />
      <SeeAll m={m} main={main} ctx={ctx} size={5.5} />
    </Row>
  );
}

export const ORNAMENTED_TITLES: Kinds = {
  sparkles: ({ m, main, ctx }) => (
    <Row gap={4} style={styles.ctaButton}>
      <Sparkle size={5} color={m.ornament ?? main} />
      <Title m={m} ctx={ctx} size={8} />
      <Sparkle size={5} color={m.ornament ?? main} />
    </Row>
  ),

  wavy: ({ m, main, ctx }) => (
    <Row gap={4}>
      <Title m={m} ctx={ctx} size={8.5} />
      <View style={styles.flex}>
        <WavyLine color={m.ornament ?? main} />
      </View>
    </Row>
  ),

  stripe: ({ m, main, ctx }) => (
    <Row gap={4} style={ownStyles.leaning}>
      <Slant style={ownStyles.slantedTitle}>
        <Title m={m} ctx={ctx} size={9} color={WHITE} upper />
      </Slant>
      <Stripes color={main} style={styles.flex} />
    </Row>
  ),

  leaf: ({ m, main, ctx }) => (
    <Column gap={1}>
      <Row style={styles.between}>
        <Title m={m} ctx={ctx} size={9} />
        <SeeAll m={m} main={main} ctx={ctx} size={5.5} />
      </Row>
      <LeafDivider color={m.ornament ?? main} />
    </Column>
  ),

  diamond: ({ m, ctx }) => (
    <Column gap={4} style={styles.center}>
      <DiamondDivider width="62%" />
      <Title m={m} ctx={ctx} size={7} spacing={2} upper style={styles.textCenter} />
    </Column>
  ),

  script: ({ m, ctx }) => (
    <Column style={styles.center}>
      <Kicker ctx={ctx} color={m.ornament ?? m.textMuted} spacing={1.6} />
      <Title m={m} ctx={ctx} size={13} lineHeight={16} />
      <LaceDivider color={m.ornament ?? m.textMuted} style={ownStyles.lace} />
    </Column>
  ),

  neon: ({ m, main, ctx }) => (
    <Column gap={3}>
      <Title m={m} ctx={ctx} size={7.5} upper />
      <View style={[styles.clip, ownStyles.neonUnderline, { boxShadow: `0px 0px 6px ${withAlpha(main, 0.9)}` }]}>
        <GradientFill stops={neonStops(main)} direction="horizontal" />
      </View>
    </Column>
  ),

  scribble: ({ m, main, ctx }) => (
    <Column>
      <Title m={m} ctx={ctx} size={11} lineHeight={13} />
      <HandUnderline color={main} />
    </Column>
  ),

  flagBar: ({ m, main, ctx }) => (
    <Row gap={4}>
      <View style={[styles.clip, ownStyles.flagBar]}>
        <Column fill={m.ornament ?? main} style={styles.flex} />
        <Column fill={WHITE} style={styles.flex} />
      </View>
      <Title m={m} ctx={ctx} size={8.5} upper />
    </Row>
  ),

  megasale: SaleTitle,
};

const ownStyles = StyleSheet.create({
  leaning: { paddingLeft: 2 },
  slantedTitle: { height: 14, paddingHorizontal: 6, backgroundColor: CARBON },
  lace: { width: '48%' },
  neonUnderline: { width: 26, height: 2 },
  flagBar: { width: 3, height: 10, ...outline('#D9D9D9', 0.5) },
});
