/*
 * Draws rows of categories as icons in rings, story circles or coloured squares. Apart from the
 * squares, the rows map a fixed list through `Category`, which puts the picture above a label or a
 * bar. Index 0 stands for the selected category and gets the stronger colours. Three of the rows
 * share `Ring`, which takes its measurements and colours from the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, shiftHue, tintOverWhite } from '../../../theme/colours';
import type { MockProps } from '../../../theme/records';
import { Column, Label, type Lettering, outline, ROUND, Row, Spot } from '../../elements';
import { GradientRing } from '../../gradients';
import { MockGlyph, type MockGlyphName } from '../../MockGlyph';
import { HUE_STEPS, PASTEL_COLORS, PASTEL_INK_COLORS } from '../../palettes';
import { styles } from '../../styles';
import { photoTint, SPROUT } from '../../tones';
import { ChipBar } from './StyledChip';

const CIRCLE_ICONS: MockGlyphName[] = ['apps', 'spa', 'checkroom', 'cake'];
const PRODUCE_ICONS: MockGlyphName[] = ['eco', 'local-florist', 'emoji-food-beverage', 'egg', 'grass'];
/**
 * Entry `i` is paired with `PASTEL_COLORS[i]` and `PASTEL_INK_COLORS[i]`, so a longer list needs
 * both palettes to reach as far.
 */
const PASTEL_ICONS: MockGlyphName[] = ['toys', 'menu-book', 'palette', 'child-care', 'music-note'];

/**
 * Lettering props are spread after the defaults in `Category`, so a caller can replace the heading
 * font, as the story row does with `m.bodyFont`.
 */
type CategoryProps = Pick<MockProps, 'm' | 'ctx'> & Lettering & { index: number; gap: number; bar: number; children: ReactNode };

/** A category with a picture above its name. Only the first category has a text; the other categories have a bar. */
const Category = ({ m, ctx, index, gap, bar, children, ...lettering }: CategoryProps) => (
  <Column gap={gap} style={styles.center}>
    {children}
    {index === 0 ? (
      <Label font={m.headingFont} color={m.text} {...lettering}>
        {ctx.labels.all}
      </Label>
    ) : (
      <ChipBar color={m.line} width={bar} />
    )}
  </Column>
);

type RingProps = { size: number; inset: number; border: ReturnType<typeof outline>; fill: string; children: ReactNode };

/**
 * `size` includes the border and the inset. A size of 21 with a border of 1.6 and an inset of 1.4
 * leaves a disc of 21 - 2 × 3 = 15.
 */
const Ring = ({ size, inset, border, fill, children }: RingProps) => (
  <View style={[ownStyles.round, border, { width: size, height: size, padding: inset }]}>
    <View style={[styles.flex, styles.ctaButton, ownStyles.round, { backgroundColor: fill }]}>{children}</View>
  </View>
);

/**
 * The selected ring has a border of 1.6 and the others 1.2. The outer size stays 21, so the
 * thicker border makes the disc slightly smaller and leaves the row in place.
 */
export function SfProduceChips({ m, ctx }: MockProps) {
  const ornament = m.ornament ?? m.text;
  return (
    <View style={[styles.row, styles.between]}>
      {PRODUCE_ICONS.map((name, i) => (
        <Category key={name} m={m} ctx={ctx} index={i} gap={2} size={4.8} bar={11}>
          <Ring size={21} inset={1.4} border={i ? outline('#BFE3C5', 1.2) : outline(ornament, 1.6)} fill={SPROUT}>
            <MockGlyph name={name} size={8} color={ornament} />
          </Ring>
        </Category>
      ))}
    </View>
  );
}

/**
 * Unselected rings keep a transparent border of 1.4, so the discs are equally large in both
 * states.
 */
export const SfPastelBubbleChips = ({ m, main, ctx }: MockProps) => (
  <View style={[styles.row, styles.between]}>
    {PASTEL_ICONS.map((name, i) => (
      <Category key={name} m={m} ctx={ctx} index={i} gap={2} size={5} bar={11}>
        <Ring size={21} inset={1.2} border={outline(i ? 'transparent' : main, 1.4)} fill={PASTEL_COLORS[i]}>
          <MockGlyph name={name} size={8.5} color={PASTEL_INK_COLORS[i]} />
        </Ring>
      </Category>
    ))}
  </View>
);

export const SfCircleChips = ({ m, main, ctx }: MockProps) => (
  <View style={[styles.row, styles.between, ownStyles.inset]}>
    {CIRCLE_ICONS.map((name, i) => {
      // Gives each icon its own hue derived from `main`. `HUE_STEPS` needs an entry for every icon
      // in the list.
      const hue = shiftHue(main, HUE_STEPS[i]);
      // The ring is filled with this pale tint, and the icon colour is measured against it.
      const disc = tintOverWhite(hue, 0.2);
      return (
        <Category key={name} m={m} ctx={ctx} index={i} gap={2.5} size={5} bar={12}>
          <Ring size={23} inset={1.3} border={outline(i ? 'transparent' : main, 1.3)} fill={disc}>
            <MockGlyph name={name} size={8} color={readableAccent(hue, disc, 2.5)} />
          </Ring>
        </Category>
      );
    })}
  </View>
);

/**
 * There is no `Ring` here, since `GradientRing` draws the circle itself. The last of the four is
 * marked as seen.
 */
export const SfStoryChips = ({ m, main, ctx }: MockProps) => (
  <View style={[styles.row, ownStyles.stories]}>
    {[0, 1, 2, 3].map((i) => (
      <Category key={i} m={m} ctx={ctx} index={i} gap={1.5} font={m.bodyFont} size={4.8} bar={12}>
        <GradientRing size={19} main={main} inner={photoTint(m, main, i)} seen={i === 3} />
      </Category>
    ))}
  </View>
);

/**
 * The squares carry no text. The first is filled with `main`, so its spot uses `inkOnPrimary`; the
 * others reverse this with a tinted spot on the surface colour.
 */
export const SfCategorySquares = ({ m, main }: MockProps) => (
  <Row gap={m.gap}>
    {[0, 1, 2, 3].map((i) => (
      <Column key={i} fill={i ? m.surface : main} style={[styles.flex, styles.ctaButton, ownStyles.square]}>
        <Spot size={7} fill={i ? tintOverWhite(main, 0.3) : inkOnPrimary(main)} />
      </Column>
    ))}
  </Row>
);

const ownStyles = StyleSheet.create({
  round: { borderRadius: ROUND },
  inset: { paddingHorizontal: 2 },
  stories: { gap: 7 },
  square: { aspectRatio: 1.25, borderRadius: 7 },
});
