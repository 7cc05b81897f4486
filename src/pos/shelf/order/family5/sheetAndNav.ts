import { alpha } from '@/lib/look/colour';
import { type Family5, FIELD } from '@/pos/styles/order/family5/shared';
import { NIGHT } from '@/pos/styles/order/family5/summaryAndToast';
import { CENTRED, css, DIGITS, EMPTY_STYLE, FULL, fill, MIDDLE, restyle } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { BLACK, CLEAR, WHITE } from '@/pos/styles/themeSets';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import { activeIn, ruledNav } from '../base/navigation';

export function sheet(kit: OrderStyleKit, { t, c, primary, page, table, pane, float, shadowSm, bold }: Family5) {
  const ruled = (bg: string) => ({
    panelPhone: css({ radius: 0, line: [0] }),
    header: css({ bg, lineBottom: [1, c.border] }),
    footer: css({ bg, lineTop: [1, c.border] }),
    title: bold(15, c.text),
  });
  restyle(kit.sheet, t.components.sheet, {
    common: { overlay: kit.colors.overlay },
    calm: {
      panel: css({ bg: WHITE, radius: 24 }, float),
      panelPhone: css({ radius: 0, topRadius: 24 }),
      header: fill(WHITE),
      body: fill(page),
      footer: fill(WHITE),
      title: bold(18, c.text, { tracking: -0.2 }),
      handle: css({ alignSelf: 'center', w: 36, h: 4, radius: FULL, bg: '#E2E2DC', mt: 10 }),
      close: css(CENTRED, { square: 36, radius: FULL, bg: c.subtle }),
      listItem: css({ bg: WHITE, radius: 16, p: 14 }, shadowSm),
    },
    form: {
      ...ruled(table.head),
      panel: css(pane, { radius: 8 }),
      body: fill(WHITE),
      close: css(CENTRED, FIELD, { square: 30, radius: 6 }),
      listItem: css(pane, { bg: table.zebra, radius: 6, p: 12, lineLeft: [3, primary] }),
    },
    dialog: {
      ...ruled(WHITE),
      panel: css(pane, { radius: 10 }, float),
      body: fill('#FAFAFA'),
      close: css(CENTRED, pane, { square: 28, radius: 6 }),
      closeFg: c.textMuted,
      listItem: css(pane, { radius: 8, p: 12 }, shadowSm),
    },
  });
}

export function navigation(kit: OrderStyleKit, { t, c, primary, onP, accent, table, shadowSm }: Family5) {
  const label = css({ fontFamily: 'Lato-Regular', fontSize: 10, color: c.textMuted }, MIDDLE);
  restyle(kit.nav, t.components.topBar, {
    common: { label, barHeight: 60, ...activeIn(accent, c.text) },
    calm: {
      bar: css({ bg: WHITE, topRadius: 24 }, shadowRecord(t.shadow.color || BLACK, [0, -4], 0.05, 18, 6)),
      barHeight: 70,
      rail: css({ bg: WHITE, zIndex: 3 }, shadowSm),
      item: css(CENTRED, { py: 6, radius: FULL }),
      itemActive: EMPTY_STYLE,
      bubble: css(CENTRED, { w: 56, h: 30, radius: FULL }),
      bubbleActive: fill(alpha(primary, 0.12)),
    },
    scan: {
      ...ruledNav(WHITE, [1, c.border]),
      bar: css({ bg: table.head, lineTop: [1, c.border] }),
      item: css(CENTRED, { py: 7, radius: 6 }),
      itemActive: fill(primary),
      ...activeIn(onP),
    },
    desk: {
      ...ruledNav(WHITE, [1, c.border]),
      rail: css({ bg: c.pageBg, lineRight: [1, c.border] }),
      item: css(CENTRED, { py: 7, radius: 8, line: [1, CLEAR] }),
      itemActive: css({ bg: WHITE, borderColor: c.border }, shadowSm),
    },
  });
}

export function cartBar(kit: OrderStyleKit, { c, primary, onP, shadowCard, bold, regular }: Family5) {
  const texts = (fg: string, sub: string, size: number) => ({
    title: bold(14, fg),
    sub: regular(11, sub),
    total: bold(size, fg, DIGITS),
  });
  restyle(kit.cartBar, kit.recipe, {
    common: { icon: onP },
    calm: {
      box: css({ bg: WHITE, radius: FULL, pl: 8, pr: 18, py: 8 }, shadowCard),
      iconBox: css({ square: 46, radius: FULL, bg: primary }),
      ...texts(c.text, c.textMuted, 17),
    },
    table: {
      box: css({ bg: primary, radius: 8, px: 14, py: 10 }),
      iconBox: css({ square: 36, radius: 6, bg: alpha(onP, 0.18) }),
      ...texts(onP, alpha(onP, 0.78), 21),
    },
    desk: {
      box: css({ bg: NIGHT, radius: 10, px: 14, py: 10 }, shadowCard),
      iconBox: css({ square: 34, radius: 8, bg: 'rgba(255,255,255,0.1)' }),
      icon: WHITE,
      ...texts(WHITE, '#A1A1AA', 17),
    },
  });
}
