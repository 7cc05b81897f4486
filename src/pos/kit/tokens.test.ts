import { contrast, laidOver } from '@/lib/look/colour';
import { POS_THEME_IDS } from '@/lib/shop/themeIds';
import { SYSTEM_FACES } from '@/pos/theme/active';
import { getPosTheme } from '@/pos/theme/themes';
import { uiTokens } from './tokens';

/** The default colour, a light, an almost white and a dark colour, and two colours of medium brightness. */
const SHOP_COLORS = ['#4945FF', '#FACC15', '#FCFCFC', '#111040', '#16A34A', '#EF4444'];

test.each(POS_THEME_IDS)('every text of the theme %s is readable with light, medium and dark colours of the shop', (id) => {
  const unreadable = SHOP_COLORS.flatMap((primary) => {
    const { color } = uiTokens(getPosTheme(id), primary, SYSTEM_FACES);
    const { page, surface, subtle } = color;
    const pairs: [text: keyof typeof color, grounds: string[]][] = [
      ['text', [page, surface, subtle]],
      ['muted', [page, surface, subtle]],
      ['faint', [page, surface]],
      ['accent', [page, surface, color.primarySoft]],
      ['success', [page, surface, color.successSoft]],
      ['warning', [page, surface, color.warningSoft]],
      ['danger', [page, surface, color.dangerSoft]],
      ['info', [page, surface, color.infoSoft]],
      ['onPrimary', [color.primary]],
      ['onInk', [color.ink]],
      ['inkMuted', [color.ink]],
      ['onHighlight', [color.highlight]],
      ['onSuccess', [color.success]],
      ['onDanger', [color.danger, color.warning]],
    ];
    return pairs.flatMap(([text, grounds]) =>
      grounds
        .map((ground) => laidOver(surface, ground))
        .filter((ground) => !(contrast(laidOver(ground, color[text]), ground)! >= 4.5))
        .map((ground) => `${text} ${color[text]} on ${ground} with ${primary}`),
    );
  });
  expect(unreadable).toEqual([]);
});

test.each(POS_THEME_IDS)('every icon of the theme %s stands out from its background', (id) => {
  const { color, tints } = uiTokens(getPosTheme(id), undefined, SYSTEM_FACES);
  expect(tints.filter(({ bg, fg }) => !(contrast(laidOver(color.surface, bg), fg)! >= 3))).toEqual([]);
  expect(tints).toHaveLength(5);
});
