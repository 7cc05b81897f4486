import { CENTRED, CLIP, caps, css, FULL, ROW, ROW_CENTRED, ROW_SPREAD, textStylesFor } from '@/pos/styles/order/notation';
import { WHITE } from '@/pos/styles/themeSets';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { fs, rad, tap } from '@/pos/theme/readers';

export const GREYS = { ink: '#172033', muted: '#667085', faint: '#98A2B3', fill: '#EEF2F4', off: '#E4E7EC' };

function buildStyles(theme: PosTheme) {
  const { bold, regular, twoLines } = textStylesFor((size) => fs(theme, size));
  const pill = css({ radius: FULL, px: 8, py: 3 });
  const radius = rad(theme, 'button', 16);
  return {
    card: css({ bg: '#FCFCFB', line: [1, '#DDE4EA'] }, CLIP),
    cardPressed: css({ scale: 0.985 }),
    soldOutCard: { opacity: 0.7 },
    listCard: css(ROW, { p: 10, gap: 12 }),
    picture: css(CENTRED, { bg: GREYS.fill }, CLIP),
    pill: css(pill, { bg: GREYS.ink }),
    pillText: bold(10, WHITE),
    pinned: css({ position: 'absolute', top: 8, left: 8 }),
    across: css({ position: 'absolute', top: '45%' }),
    header: ROW_SPREAD,
    chips: css(ROW, { gap: 6 }),
    chip: css(pill, { bg: GREYS.fill }),
    chipText: bold(9.5, GREYS.muted, caps(0.5)),
    goTo: css(CENTRED, { radius: FULL, ml: 'auto' }),
    name: bold(15, GREYS.ink, twoLines(20), { mt: 6 }),
    compactName: bold(12, GREYS.ink, twoLines(16), { mt: 4 }),
    listName: bold(14, GREYS.ink, { mt: 4 }),
    desktopListName: bold(15, GREYS.ink, { mt: 4 }),
    seller: regular(11, GREYS.muted),
    prices: css(ROW, { flexWrap: 'wrap', columnGap: 6, my: 4 }),
    price: bold(16, GREYS.ink),
    compactPrice: bold(13, GREYS.ink),
    percent: bold(10, '#B42318', pill, { bg: '#FEE4E2', px: 6, py: 2 }),
    strike: regular(11, GREYS.muted, { textDecorationLine: 'line-through' }),
    add: css(ROW_CENTRED, { gap: 8, minH: tap(theme, 44), radius, mt: 6 }),
    compactAdd: css({ minH: tap(theme, 36), radius: rad(theme, 'button', 12) }),
    listAdd: css(CENTRED, { square: tap(theme, 48), radius }),
    addPressed: css({ opacity: 0.82, scale: 0.97 }),
    addText: bold(14),
  };
}

const stylesByTheme = new Map<string, ReturnType<typeof buildStyles>>();

export function classicCardStyles(theme: PosTheme) {
  const styles = stylesByTheme.get(theme.id) ?? buildStyles(theme);
  stylesByTheme.set(theme.id, styles);
  return styles;
}
