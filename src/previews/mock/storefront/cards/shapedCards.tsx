/*
 * Draws product cards whose outline or photo has a special shape: an ogee, a slanted cut, nested
 * gold frames, an arch or a neon frame. Shape components from sibling modules do most of the
 * drawing, and the cards pass them colours and the image ratio. `ogee` and `arch` replace the
 * usual `Picture` with their own image component, so they pass `m.imageAspect` on themselves. The
 * gold frame and arch cards do not read `main` at all.
 */
import { StyleSheet } from 'react-native';
import { Path } from 'react-native-svg';
import { mixOver, readableAccent, withAlpha } from '../../../theme/colours';
import { Line } from '../../boxes';
import { Cover } from '../../canvases';
import { Column, glow, JAKARTA, JAKARTA_BOLD, outline, Pill } from '../../elements';
import { ArchPhoto, OgeeImage } from '../../glyphs';
import { GoldFrame } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { NeonFrame } from '../../NeonFrame';
import { Slant } from '../../Slant';
import { styles } from '../../styles';
import { CARBON, GOLD, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { Bare, Panel, Picture, PriceRow, Quiet, Strong } from './cardParts';

export const SHAPED_CARDS: Kinds<CardProps> = {
  ogee: ({ m, main, ctx, tint, price }) => (
    <Panel m={m} bordered style={styles.center}>
      <OgeeImage color={tint} gold={m.ornament ?? m.border} aspectRatio={m.imageAspect} />
      <Strong m={m} size={7.5}>
        {ctx.labels.product}
      </Strong>
      <Quiet m={m} family={JAKARTA_BOLD} size={6.5} color={readableAccent(main, m.surface)}>
        {price}
      </Quiet>
    </Panel>
  ),

  // Both paths use a 100 by 100 box. The first is a stripe in `main` from the left edge (56 to 68)
  // to the bottom edge (32 to 44). The second fills the corner below it with the card surface, so
  // the photo looks cut off. They share the edge from 0,68 to 32,100, so move both together. The
  // badge switches fill, text colour and text on `first`, and these three must agree.
  angled: ({ m, main, ctx, first, tint, ink, price }) => (
    <Bare gap={2.5} fill={m.surface}>
      <Picture m={m} fill={tint}>
        <Cover viewBox="0 0 100 100">
          <Path d="M0 56L44 100H32L0 68Z" fill={main} />
          <Path d="M0 68L32 100H0Z" fill={m.surface} />
        </Cover>
        <Slant style={[styles.cornerBadge, ownStyles.slantBadge, { backgroundColor: first ? main : CARBON }]}>
          <Strong m={m} size={6} color={first ? ink : WHITE}>
            {first ? ctx.labels.newDrop : '-20%'}
          </Strong>
        </Slant>
      </Picture>
      <Column gap={0.5} style={ownStyles.angledBody}>
        <Strong m={m} size={7} color={m.textMuted} upper>
          {ctx.labels.product}
        </Strong>
        <PriceRow m={m} price={price} size={8.5} spacing={0} style={ownStyles.italic}>
          <Slant style={{ width: 11, height: 10, backgroundColor: main }}>
            <MockGlyph name="add" size={8} color={ink} />
          </Slant>
        </PriceRow>
      </Column>
    </Bare>
  ),

  // The 2 units of padding in `mat` let the card surface show as a band between the outer and the
  // inner frame. The button text and outline are fixed golds, so they stay the same when the theme
  // changes.
  goldFrame: ({ m, ctx, tint, price }) => (
    <Bare gap={2.5} centred>
      <GoldFrame style={styles.fullWidth}>
        <Column fill={m.surface} style={ownStyles.mat}>
          <GoldFrame inset={0.6}>
            <Picture m={m} fill={tint} />
          </GoldFrame>
        </Column>
      </GoldFrame>
      <Quiet m={m} size={4.6} spacing={1.4} color={m.text} upper>
        {ctx.labels.product}
      </Quiet>
      <Strong m={m} size={6.5} spacing={0.6}>
        {price}
      </Strong>
      <Pill height={10} radius={0} style={[styles.fullWidth, outline(GOLD, 0.8)]}>
        <Quiet m={m} family={JAKARTA} size={4.5} spacing={1.6} color="#8A6A26" upper>
          {ctx.labels.add}
        </Quiet>
      </Pill>
    </Bare>
  ),

  arch: ({ m, ctx, first, tint, price }) => {
    // Colours the card, mixed at 0.16 over white, and also the badge text. The text is measured
    // against `m.surface`, because that is the fill of the badge, not of the card. The badge is
    // placed from the panel: 5 units in, less the padding of 4, puts it 1 unit inside the photo
    // box.
    const ornament = m.ornament ?? m.textMuted;
    return (
      <Panel m={m} padding={4} fill={mixOver(ornament, WHITE, 0.16)} style={[styles.center, ownStyles.archFoot]}>
        <ArchPhoto color={tint} line="rgba(255, 255, 255, 0.85)" aspectRatio={m.imageAspect} />
        {first && (
          <Pill height={9} inset={3.5} fill={m.surface} style={ownStyles.archBadge}>
            <Quiet m={m} family={JAKARTA} size={4.8} color={readableAccent(ornament, m.surface)}>
              {ctx.labels.newBadge}
            </Quiet>
          </Pill>
        )}
        <Quiet m={m} size={5.5} color={m.text}>
          {ctx.labels.product}
        </Quiet>
        <Quiet m={m} family={JAKARTA_BOLD} size={6.5} color={m.text}>
          {price}
        </Quiet>
      </Panel>
    );
  },

  // `NeonFrame` serves as the card and again as the add button, where the glow is off and the cut
  // is 2.5. The photo ignores `tint` and uses `main` over the surface, stronger on cards that are
  // not odd.
  neon: ({ m, main, odd, ink, price }) => (
    <NeonFrame main={main} fill={m.surface} style={[styles.flex, ownStyles.neonCard]}>
      <Picture m={m} fill={mixOver(main, m.surface, odd ? 0.2 : 0.34)} />
      <Line color={m.line} width="72%" />
      <PriceRow
        m={m}
        price={price}
        size={5.8}
        spacing={0.3}
        color={readableAccent(main, m.surface)}
        style={glow(withAlpha(main, 0.8), 3)}
      >
        <NeonFrame main={main} fill={main} glow={false} cut={2.5} style={[styles.ctaButton, ownStyles.neonAdd]}>
          <MockGlyph name="add" size={8} color={ink} />
        </NeonFrame>
      </PriceRow>
    </NeonFrame>
  ),
};

/**
 * `neonCard` carries its own padding and gap because that card is not built on `Panel`. `archFoot`
 * changes just the bottom padding, from 4 to 3.5.
 */
const ownStyles = StyleSheet.create({
  slantBadge: { height: 9, paddingHorizontal: 3.5 },
  angledBody: { paddingHorizontal: 3, paddingBottom: 3 },
  italic: { fontStyle: 'italic' },
  mat: { padding: 2 },
  archFoot: { paddingBottom: 3.5 },
  archBadge: { position: 'absolute', top: 5, left: 5 },
  neonCard: { padding: 5, gap: 2.5 },
  neonAdd: { width: 12, height: 11 },
});
