import { CRAYON_COLORS } from './palettes';
import { circlePath, ellipsePath, noise, PAGE_HEIGHT, PAGE_WIDTH, path, repeatEvery, repeatTimes } from './texturePaths';

/** The paths of the textures. Each path is built once, and has the name of the component that draws it. */

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const horizontalLine = (y: number) => `M0 ${y}H${PAGE_WIDTH}`;

export const CHECKER_CELL = 8;
export const CHECKER = {
  even: repeatEvery(16, 4, horizontalLine, PAGE_HEIGHT),
  odd: repeatEvery(16, 12, horizontalLine, PAGE_HEIGHT),
};

function kawungPetal(x: number, dx: number, dy: number) {
  const angle = Math.atan2(dy, dx);
  const tip = (side: number) =>
    `${(x + 2.1 * dx + side * 2.3 * Math.cos(angle)).toFixed(2)} ${(4.5 + 2.1 * dy + side * 2.3 * Math.sin(angle)).toFixed(2)}`;
  const arc = `A2.3 1.1 ${((angle * 180) / Math.PI).toFixed(2)} 1 1 `;
  return `M${tip(1)}${arc}${tip(-1)}${arc}${tip(1)}Z`;
}

export const KAWUNG_STRIP = repeatEvery(9, 4.5, (x) => {
  const flower = kawungPetal(x, 1, 1) + kawungPetal(x, -1, 1) + kawungPetal(x, 1, -1) + kawungPetal(x, -1, -1);
  return `${flower}M${(x + 3.8).toFixed(2)} 4.5a0.7 0.7 0 1 0 1.4 0a0.7 0.7 0 1 0 -1.4 0Z`;
});

export const SCALLOP_EDGE = { hanging: `M0 0${'a3 3 0 0 0 6 0'.repeat(60)}`, rising: `M0 4${'a3 3 0 0 1 6 0'.repeat(60)}` };

export const WAVY_LINE = `M0 2.5${'q1.5 -2.2 3 0q1.5 2.2 3 0'.repeat(60)}`;

const teeth = (base: number, tip: number) => `M0 ${base}${repeatEvery(5, 0, (x) => `L${x + 2.5} ${tip}L${x + 5} ${base}`)}Z`;
export const ZIGZAG = { up: teeth(3, 0), down: teeth(0, 3) };

export const STAR_STRIP = repeatEvery(10, 5, (x) => {
  const s = 2.1 * Math.SQRT2;
  const star = path`M${x - 2.1} 2.9h4.2v4.2h-4.2ZM${x} ${5 - s}L${x + s} 5L${x} ${5 + s}L${x - s} 5Z`;
  return star + circlePath(x + 5, 5, 0.6);
});

export const OGEE_IMAGE = 'M0 120V54C0 38 22 31 36 21C44 15 48 8 50 0C52 8 56 15 64 21C78 31 100 38 100 54V120Z';
export const PRICE_TAG_SHAPE = 'M9 0H31L40 9V50H0V9Z';

export const STRIPES = repeatEvery(4, -7, (x) => `M${x} 7L${x + 7} 0`);

export const LACE_DIVIDER = {
  scallops: `M0 1${'a3 2.5 0 0 0 6 0'.repeat(60)}`,
  dots: repeatEvery(6, 3, (x) => circlePath(x, 5.6, 0.6)),
};

function kraftGrain() {
  const random = noise(11);
  return repeatTimes(520, (k) => {
    const [x, y] = [random() * PAGE_WIDTH, random() * PAGE_HEIGHT];
    return k % 3 ? circlePath(x, y, 0.3 + random() * 0.45) : path`M${x} ${y}l${1.5 + random() * 2.5} ${random() * 1.2 - 0.6}`;
  });
}
export const KRAFT_GRAIN = kraftGrain();

const pennant = (x: number) => path`M${x + 0.3} 1L${x + 6.7} 1L${x + 3.5} 7Z`;
export const BUNTING = { red: repeatEvery(14, 0, pennant), white: repeatEvery(14, 7, pennant) };

function confetti() {
  const random = noise(5);
  let [strips, dots] = ['', ''];
  for (let k = 0; k < 90; k += 1) {
    const [x, y] = [random() * PAGE_WIDTH, random() * 90];
    if (k % 2) {
      const angle = random() * Math.PI;
      strips += path`M${x} ${y}l${2.2 * Math.cos(angle)} ${2.2 * Math.sin(angle)}`;
    } else dots += circlePath(x, y, 0.7);
  }
  return { strips, dots };
}
export const CONFETTI = confetti();

function laurelLeaf(x: number, y: number, dx: number, dy: number) {
  const [mx, my, nx, ny] = [x + dx / 2, y + dy / 2, -dy * 0.38, dx * 0.38];
  return path`M${x} ${y}Q${mx + nx} ${my + ny} ${x + dx} ${y + dy}Q${mx - nx} ${my - ny} ${x} ${y}Z`;
}
const laurelStem = (side: number) => path`M${22 + 1.6 * side} 7.4Q${22 + 10 * side} 8.4 ${22 + 19.5 * side} 2.6`;
const laurelLeaves = (side: number) =>
  repeatTimes(5, (j) => {
    const t = (j + 0.7) / 5.6;
    const along = (start: number, control: number, end: number) =>
      (1 - t) ** 2 * start + 2 * (1 - t) * t * control + t ** 2 * end;
    const [x, y] = [22 + side * along(1.6, 10, 19.5), along(7.4, 8.4, 2.6)];
    return laurelLeaf(x, y, 2.2 * side, -2.6) + (j < 4 ? laurelLeaf(x, y, 2.8 * side, 0.9) : '');
  });
export const LAUREL = { stems: laurelStem(-1) + laurelStem(1), leaves: laurelLeaves(-1) + laurelLeaves(1) };

function chalkDust() {
  const random = noise(23);
  const smudges = ['', '', ''];
  for (let k = 0; k < 30; k += 1) {
    const [x, y, rx] = [random() * PAGE_WIDTH, random() * PAGE_HEIGHT, 10 + random() * 26];
    smudges[k % 3] += ellipsePath(x, y, rx, rx * (0.22 + random() * 0.3));
  }
  const swipes = repeatTimes(7, () => {
    const [x, y, length] = [random() * PAGE_WIDTH * 0.8, random() * PAGE_HEIGHT, 30 + random() * 50];
    return path`M${x} ${y}q${length / 2} ${-4 + random() * 8} ${length} ${-2 + random() * 4}`;
  });
  return { smudges, swipes };
}
export const CHALK_DUST = chalkDust();

export const RULED_PAPER = repeatEvery(14, 34, horizontalLine, PAGE_HEIGHT);

export const SPIRAL_STRIP = {
  holes: repeatEvery(9, 5, (x) => circlePath(x, 6.6, 1.5)),
  wires: repeatEvery(9, 5, (x) => path`M${x} 6.6C${x - 0.8} 1.4 ${x + 3.6} -0.2 ${x + 3} 3.6`),
};

export const CRAYON_SPACING = 1.3;
export const CRAYON_STRIPE = CRAYON_COLORS.map(
  (_, i) => path`M${-1 - 2 * (i % 3)} ${1 + CRAYON_SPACING * i}q3 ${i % 2 ? 0.45 : -0.45} 6 0` + 't6 0'.repeat(61),
);

function crayonZigzag() {
  const random = noise(7);
  let line = 'M1 4.2';
  for (let x = 4.4, top = true; x < 54; x += 3.4 + random() * 0.8, top = !top) {
    line += path`L${x} ${(top ? 1.1 : 4.4) + random() * 0.8}`;
  }
  return line;
}
export const CRAYON_ZIGZAG = crayonZigzag();

const starCorners = repeatTimes(10, (i) => {
  const [reach, angle] = [i % 2 ? 2.1 : 4.8, radians(-90 + 36 * i)];
  return (i ? 'L' : 'M') + path`${5 + reach * Math.cos(angle)} ${5.3 + reach * Math.sin(angle)}`;
});
export const STAR_GLYPH = `${starCorners}Z`;

function cloudEdge() {
  const random = noise(3);
  let puffs = '';
  for (let x = -2; x < PAGE_WIDTH; ) {
    const r = 3.4 + random() * 2.8;
    puffs += circlePath(x + r, 6.4 - random() * 1.6, r);
    x += 1.3 * r;
  }
  return puffs;
}
export const CLOUD_EDGE = cloudEdge();

const rosetteScallops = repeatTimes(12, (i) => {
  const [bulge, angle] = [4.3 * Math.sin(radians(15)) * 1.08, radians(30 * (i + 1))];
  return path`A${bulge} ${bulge} 0 0 1 ${6 + 4.3 * Math.cos(angle)} ${5.2 + 4.3 * Math.sin(angle)}`;
});
export const ROSETTE = `M10.3 5.2${rosetteScallops}Z`;
