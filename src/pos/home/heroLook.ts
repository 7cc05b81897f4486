import { contrast, laidOver, legibleOn, mix, shiftHue } from '@/lib/look/colour';

/** Mixes the colour `target` into `background`, up to the share `maxShare`, as long as `text` stays readable on the result. */
function mixReadably(background: string, target: string, maxShare: number, text: string): string {
  let colour = background;
  for (let share = 0.02; share <= maxShare; share += 0.02) {
    const next = mix(background, target, share);
    if ((contrast(text, next) ?? 21) < 4.5) break;
    colour = next;
  }
  return colour;
}

/** Returns the colours of a card with a gradient in the shop's colour. */
export function heroLook(primary: string, onPrimary: string, hueShift = 0) {
  const dark = onPrimary === '#000000';
  const from = mixReadably(primary, '#FFFFFF', 0.22, onPrimary);
  const to = hueShift
    ? legibleOn([onPrimary], shiftHue(primary, hueShift), dark)
    : mixReadably(primary, '#000000', 0.22, onPrimary);
  const soft = laidOver(primary, dark ? 'rgba(0,0,0,0.7)' : 'rgba(255,255,255,0.82)');
  return {
    from,
    to,
    soft: legibleOn([from, primary, to], soft, !dark),
    chip: mixReadably(primary, onPrimary, dark ? 0.1 : 0.18, onPrimary),
    divider: dark ? 'rgba(0,0,0,0.15)' : 'rgba(255,255,255,0.22)',
  };
}
