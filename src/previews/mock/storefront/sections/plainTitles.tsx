import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { readableAccent, tintOverWhite } from '../../../theme/colours';
import { Column, edgeToEdge, INTER, Label, outline, Pill, ROUND, Row, Spacer, Spot } from '../../elements';
import { GradientFill, hueStops } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { styles } from '../../styles';
import { BLACK, pageAccent, WHITE } from '../../tones';
import { Count, Kicker, SeeAll, Title } from './titleParts';

const Hairline = ({ color }: { color: string }) => <Column fill={color} style={ownStyles.rule} />;

export const PLAIN_TITLES: Kinds = {
  ruled: ({ m, ctx }) => (
    <Row gap={5}>
      <Hairline color={m.line} />
      <Title m={m} ctx={ctx} size={7.5} />
      <Hairline color={m.line} />
    </Row>
  ),

  kicker: ({ m, main, ctx }) => (
    <Column gap={1} style={styles.center}>
      <Kicker ctx={ctx} color={pageAccent(m, main)} spacing={1.6} />
      <Title m={m} ctx={ctx} size={9} />
    </Column>
  ),

  blob: ({ m, main, ctx }) => (
    <View style={styles.selfStart}>
      <Column fill={m.ornament ?? tintOverWhite(main, 0.3)} style={ownStyles.blob} />
      <Title m={m} ctx={ctx} size={10} />
    </View>
  ),

  arrow: ({ m, ctx }) => (
    <Row>
      <Title m={m} ctx={ctx} size={8} wide />
      <Spot size={10} fill={m.surface} style={outline(m.border)}>
        <MockGlyph name="arrow-forward" size={6} color={m.text} />
      </Spot>
    </Row>
  ),

  bar: ({ m, ctx }) => (
    <Column gap={1}>
      <Title m={m} ctx={ctx} size={9} upper />
      <Column fill={BLACK} style={ownStyles.neoBar} />
    </Column>
  ),

  countdown: ({ m, main, ctx }) => (
    <Row gap={1}>
      <MockGlyph name="bolt" size={9} color={pageAccent(m, main)} />
      <Title m={m} ctx={ctx} size={7.5} wide />
      {['02', '15', '40'].map((figure, i) => (
        <Fragment key={figure}>
          {i > 0 && (
            <Label size={5} family={INTER} color={m.text}>
              :
            </Label>
          )}
          <Pill height={8} inset={1.5} radius={1.5} fill="#212121">
            <Label size={5} family={INTER} color={WHITE}>
              {figure}
            </Label>
          </Pill>
        </Fragment>
      ))}
    </Row>
  ),

  glow: ({ m, main, ctx }) => (
    <Column gap={2}>
      <Title m={m} ctx={ctx} size={9} />
      <View style={[styles.clip, ownStyles.glowBar]}>
        <GradientFill stops={hueStops(main, 30)} direction="horizontal" />
      </View>
    </Column>
  ),

  prompt: ({ m, main, ctx }) => (
    <Row gap={2}>
      <Label font={m.headingFont} size={6.5} color={m.ornament ?? m.text} style={styles.shrink}>
        {`# ${ctx.labels.section.toLowerCase()}`}
      </Label>
      <Column fill={readableAccent(main, m.surface, 3)} style={ownStyles.cursor} />
    </Row>
  ),

  chevron: ({ m, ctx }) => (
    <Row gap={3}>
      <Title m={m} ctx={ctx} size={8.5} />
      <Count m={m} size={5.5} />
      <Spacer />
      <Spot size={12} radius={5} fill={m.elevated ?? m.surface}>
        <MockGlyph name="chevron-right" size={8} color={m.text} />
      </Spot>
    </Row>
  ),

  viewAllPill: ({ m, main, ctx }) => (
    <Row style={styles.between}>
      <Title m={m} ctx={ctx} size={9.5} style={styles.shrink} />
      <Pill height={11} inset={5} fill="#F1F1EC">
        <SeeAll m={m} main={main} ctx={ctx} font={m.headingFont} size={5} color={m.text} />
      </Pill>
    </Row>
  ),

  sticky: ({ m, main, ctx }) => (
    <Pill height={13} inset={m.gap} radius={0} gap={3} fill="#E9EBEF" style={edgeToEdge(m.gap)}>
      <Column fill={main} style={ownStyles.stickyBar} />
      <Title m={m} ctx={ctx} size={6.5} wide />
      <Count m={m} size={5} />
    </Pill>
  ),

  spacedCaps: ({ m, ctx }) => (
    <Row gap={4}>
      <Title m={m} ctx={ctx} size={5.5} spacing={1.8} upper />
      <Hairline color={m.textMuted} />
      <Count m={m} size={5} spacing={0.6} />
    </Row>
  ),

  progress: ({ m, main, ctx }) => (
    <Column gap={3}>
      <Row style={styles.between}>
        <Title m={m} ctx={ctx} size={9} />
        <SeeAll m={m} main={main} ctx={ctx} family={INTER} size={5.5} arrow />
      </Row>
      <Column fill={m.border} style={[styles.clip, ownStyles.twoTone]}>
        <Column fill={main} style={ownStyles.done} />
      </Column>
    </Column>
  ),
};

const ownStyles = StyleSheet.create({
  rule: { flex: 1, height: StyleSheet.hairlineWidth },
  blob: { position: 'absolute', left: -1, right: -1, bottom: 0, height: 4, borderRadius: ROUND },
  neoBar: { width: 20, height: 2.5 },
  glowBar: { width: 22, height: 2.5, borderRadius: 2 },
  cursor: { width: 4, height: 7 },
  stickyBar: { width: 2, height: 7, borderRadius: 1 },
  twoTone: { width: '46%', height: 2.5, borderRadius: ROUND },
  done: { width: '36%', height: '100%', borderRadius: ROUND },
});
