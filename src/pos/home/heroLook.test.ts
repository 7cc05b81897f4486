/*
 * Checks `heroLook` against seven brand colours, both without a hue shift and with the one of the
 * aurora theme. Both text colours must stay readable at each of the three gradient colours, but
 * only the main one is checked on the chip.
 */
import { contrast } from '@/lib/look/colour';
import { onPrimary } from '@/pos/theme/fills';
import { getPosTheme } from '@/pos/theme/themes';
import { heroLook } from './heroLook';

test.each(['#4945FF', '#DC2626', '#16A34A', '#FACC15', '#0F172A', '#F5F5F5', '#767676'])(
  'all texts on a card in %s are readable',
  (primary) => {
    const text = onPrimary(primary, getPosTheme('bento'));
    for (const shift of [0, getPosTheme('aurora').gradient!.shift]) {
      const { from, to, soft, chip } = heroLook(primary, text, shift);
      for (const background of [from, primary, to])
        for (const textColor of [text, soft]) expect(contrast(textColor, background)).toBeGreaterThan(4.49);
      expect(contrast(text, chip)).toBeGreaterThan(4.49);
    }
  },
);

test('if the texts are readable anyway, the card is brighter at the top left', () => {
  // Contrast stops neither mix here, so both reach the full share of 0.22: red goes from 15 to 68
  // (44 in hex) towards white, and to 12 (0C) towards black.
  expect(heroLook('#0F172A', '#FFFFFF')).toMatchObject({ from: '#444A59', to: '#0C1221' });
});
