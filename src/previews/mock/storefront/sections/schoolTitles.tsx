import { StyleSheet, View } from 'react-native';
import { mixOver } from '../../../theme/colours';
import { Column, Label, Row, Spacer, Spot } from '../../elements';
import { Laurel } from '../../festiveOrnaments';
import type { Kinds } from '../../kinds';
import { PASTEL_COLORS, PASTEL_INK_COLORS } from '../../palettes';
import { Slant } from '../../Slant';
import { ChalkScribble, CrayonZigzag } from '../../schoolOrnaments';
import { styles } from '../../styles';
import { CHALK, CREST_GOLD, MARKER } from '../../tones';
import { splitInitial } from '../sampleTexts';
import { Kicker, SeeAll, Title } from './titleParts';

export const SCHOOL_TITLES: Kinds = {
  laurel: ({ m, ctx }) => (
    <Column gap={1} style={styles.center}>
      <Kicker ctx={ctx} color="#8C6A22" spacing={1.8} />
      <Title m={m} ctx={ctx} size={10} lineHeight={13} />
      <Laurel color={m.ornament ?? CREST_GOLD} width={40} />
    </Column>
  ),

  chalk: ({ m, main, ctx }) => (
    <Row style={[styles.between, styles.end]}>
      <View>
        <Title m={m} ctx={ctx} size={11.5} lineHeight={14} />
        <ChalkScribble color={CHALK} />
      </View>
      <SeeAll m={m} main={main} ctx={ctx} font={m.headingFont} size={6.5} color="#9AD0EC" arrow style={{ marginBottom: 3 }} />
    </Row>
  ),

  highlighter: ({ m, main, ctx }) => (
    <Row style={styles.between}>
      <View style={styles.selfStart}>
        <Slant style={[ownStyles.highlightSwipe, { backgroundColor: m.ornament ?? MARKER }]} />
        <Title m={m} ctx={ctx} size={11} lineHeight={14} style={ownStyles.marked} />
      </View>
      <SeeAll m={m} main={main} ctx={ctx} size={5.5} arrow />
    </Row>
  ),

  zigzag: ({ m, main, ctx }) => (
    <Row style={[styles.between, styles.end]}>
      <View>
        <Title m={m} ctx={ctx} size={11} lineHeight={14} />
        <CrayonZigzag color={main} />
      </View>
      <SeeAll m={m} main={main} ctx={ctx} font={m.headingFont} size={6} style={{ marginBottom: 2 }} />
    </Row>
  ),

  abcBlock: ({ m, main, ctx }) => {
    const [initial, rest] = splitInitial(ctx.labels.section);
    return (
      <Row gap={2.5}>
        <Spot size={14} radius={3} fill={PASTEL_COLORS[0]} style={ownStyles.abcBlock}>
          <Label font={m.headingFont} size={9} lineHeight={11} color={PASTEL_INK_COLORS[0]}>
            {initial}
          </Label>
        </Spot>
        <Label font={m.headingFont} size={10.5} lineHeight={13} color={m.text}>
          {rest}
        </Label>
        <Spacer />
        <SeeAll m={m} main={main} ctx={ctx} font={m.headingFont} size={6} />
      </Row>
    );
  },
};

const ownStyles = StyleSheet.create({
  highlightSwipe: {
    position: 'absolute',
    left: -1,
    right: -2,
    top: '34%',
    bottom: 0,
    borderRadius: 2,
    transform: [{ rotate: '-1.5deg' }],
  },
  marked: { paddingHorizontal: 2 },
  abcBlock: {
    borderWidth: 0.8,
    borderBottomWidth: 2.2,
    borderColor: mixOver(PASTEL_INK_COLORS[0], PASTEL_COLORS[0], 0.35),
    transform: [{ rotate: '-7deg' }],
  },
});
