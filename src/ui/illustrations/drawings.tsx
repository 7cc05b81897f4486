/*
 * Holds the subjects of the illustrations, drawn on the 160 by 120 canvas that `Drawing` sets up.
 * Each subject takes its colours from the palette in its props, and `drawings` finds it by name.
 * Later shapes cover earlier ones, so the order of elements decides what is in front. A stroke set
 * on a `G` passes down to its children until one sets its own or turns it off with
 * `stroke="none"`.
 */
import type { ComponentType } from 'react';
import { Circle, G, Line, Path, Rect } from 'react-native-svg';
import type { IllustrationName } from './illustrationForIcon';
import { Spark } from './Spark';

/** `card` is for paper and panels, `line` for lines of text, `ink` for outlines. */
type IllustrationPalette = Record<
  'blob' | 'card' | 'line' | 'ink' | 'soft' | 'warm' | 'warmSoft' | 'green' | 'shadow' | 'accent',
  string
>;

/**
 * `as const` keeps 'round' a literal type, which the line cap and join props ask for. A plain
 * string would not fit them.
 */
const stroke = (color: string, width = 2) =>
  ({ stroke: color, strokeWidth: width, strokeLinecap: 'round', strokeLinejoin: 'round' }) as const;

/**
 * For lines without a filled area: an SVG path is filled with black unless `fill` says otherwise.
 * An omitted `width` arrives in `stroke` as undefined, so the default of 2 applies there.
 */
const pen = (color: string, width?: number) => ({ fill: 'none', ...stroke(color, width) });

/** Bars that look like lines of text, one for each width. */
function TextBars({ x, y, widths, fill }: { x: number; y: number; widths: number[]; fill: string }) {
  // A bar is 4 high and the next starts 9 lower, which leaves a gap of 5. From y = 43, three
  // widths give bars at 43, 52 and 61.
  return widths.map((width, i) => <Rect key={i} x={x} y={y + i * 9} width={width} height={4} rx={2} fill={fill} />);
}

/**
 * The inner ring scales with the coin, so a radius of 14 gives a ring of about 8.1. The widths of
 * both outlines stay fixed.
 */
function Coin({ x, y, r, ink, warm }: { x: number; y: number; r: number } & Pick<IllustrationPalette, 'ink' | 'warm'>) {
  return (
    <>
      <Circle cx={x} cy={y} r={r} fill={warm} {...stroke(ink)} />
      <Circle cx={x} cy={y} r={r * 0.58} {...pen(ink, 1.8)} />
    </>
  );
}

/**
 * The opening comes first, then the two flaps and the two front faces, which meet in the edge from
 * (80, 68) down to (80, 108). The right face takes `line` instead of `card`, so that it looks
 * shaded. The label turns off the stroke it would inherit from the group.
 */
function Box({ card, line, soft, warm, ink }: IllustrationPalette) {
  return (
    <G {...stroke(ink)}>
      <Path d="M46 52 80 36l34 16-34 16Z" fill={soft} />
      <Path d="M46 52 80 36 69 21 34 38Z" fill={card} />
      <Path d="M80 36l34 16 12-14-35-17Z" fill={card} />
      <Path d="M46 52l34 16v40L46 91Z" fill={card} />
      <Path d="M80 68l34-16v39l-34 17Z" fill={line} />
      <Path d="M53 75l14 6.6v10L53 85Z" fill={warm} stroke="none" />
    </G>
  );
}

/**
 * The torn edge runs from right to left in eight steps of 6.5, which add up to the 52 between x =
 * 102 and x = 50, and it ends at the height where it began. With another width or number of steps,
 * the closing left side would slant.
 */
function Receipt({ card, line, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Path
        d="M50 24a5 5 0 0 1 5-5h42a5 5 0 0 1 5 5v82l-6.5-6-6.5 6-6.5-6-6.5 6-6.5-6-6.5 6-6.5-6-6.5 6Z"
        fill={card}
        {...stroke(ink)}
      />
      <Rect x={59} y={29} width={24} height={6} rx={3} fill={accent} />
      <TextBars x={59} y={43} widths={[34, 28, 34]} fill={line} />
      <Line x1={60} y1={74} x2={92} y2={74} strokeDasharray="3 5" {...pen(line)} />
      <Rect x={59} y={81} width={18} height={5} rx={2.5} fill={ink} />
      <Coin x={106} y={88} r={14} ink={ink} warm={warm} />
    </>
  );
}

/**
 * The figure at the back is painted first, because the one in front overlaps it between x = 68 and
 * x = 80. The eyes turn off the group's stroke, which is wider than their radius. The mouth needs
 * `pen`, or its curve would be filled.
 */
function People({ card, accent, warm, warmSoft, ink }: IllustrationPalette) {
  return (
    <G {...stroke(ink)}>
      <Path d="M36 104V90c0-13 9-22 22-22s22 9 22 22v14a4 4 0 0 1-4 4H40a4 4 0 0 1-4-4Z" fill={warm} />
      <Circle cx={58} cy={52} r={13} fill={warmSoft} />
      <Path d="M68 104V88c0-15 11-25 26-25s26 10 26 25v16a4 4 0 0 1-4 4H72a4 4 0 0 1-4-4Z" fill={accent} />
      <Circle cx={94} cy={43} r={17} fill={card} />
      <Circle cx={88} cy={41} r={1.2} fill={ink} stroke="none" />
      <Circle cx={100} cy={41} r={1.2} fill={ink} stroke="none" />
      <Path d="M88.5 48.5c3 3.6 8 3.6 11 0" {...pen(ink, 1.8)} />
    </G>
  );
}

/**
 * Only the tag itself is tilted. The string stays outside the group and starts at (57, 66), which
 * is where the rotation puts the centre of the hole from (57, 64). If the angle or the pivot
 * changes, the string has to move too. The hole is not cut out but painted in the palette's
 * `blob`.
 */
function Tag({ card, blob, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <G transform="rotate(-6 80 62)">
        <Path
          d="M40 64 59 41a6 6 0 0 1 4.6-2H114a6 6 0 0 1 6 6v38a6 6 0 0 1-6 6H63.6a6 6 0 0 1-4.6-2Z"
          fill={card}
          {...stroke(ink)}
        />
        <Circle cx={57} cy={64} r={4.5} fill={blob} {...stroke(ink)} />
        <Circle cx={81} cy={55} r={5} fill={accent} />
        <Circle cx={103} cy={73} r={5} fill={accent} />
        <Line x1={102} y1={52} x2={82} y2={76} {...pen(accent, 4.5)} />
      </G>
      <Path d="M57 66C48 60 54 44 44 38S34 28 37 20" {...pen(ink, 1.8)} />
      <Spark x={120} y={94} r={11} fill={warm} {...stroke(ink, 1.8)} />
    </>
  );
}

/**
 * Used small on the calendar and large as the whole drawing of `Done`. The tick is white in both
 * colour schemes.
 */
function Badge({ x, y, r, green, ink }: { x: number; y: number; r: number } & Pick<IllustrationPalette, 'green' | 'ink'>) {
  // The tick is laid out for a radius of 12 and scaled from there. It runs from 5 units left of
  // the centre to 5 units right of it, since -5 + 3.6 + 6.4 = 5. At r = 39 a unit is 3.25, so its
  // line is 8.45 wide, while the circle's outline stays at 2.
  const unit = r / 12;
  return (
    <>
      <Circle cx={x} cy={y} r={r} fill={green} {...stroke(ink)} />
      <Path
        d={`M${x - 5 * unit} ${y + 0.5 * unit}l${3.6 * unit} ${3.6 * unit} ${6.4 * unit} ${-7.2 * unit}`}
        {...pen('#ffffff', 2.6 * unit)}
      />
    </>
  );
}

/**
 * The outline is a second rectangle after the coloured header, which would otherwise cover the
 * upper half of the line. The days fill four columns and three rows in steps of 14. Day 6 is in
 * column 2 of row 1, counted from 0, so the highlighted square is at (82, 67).
 */
function Calendar({ card, line, accent, warm, green, ink }: IllustrationPalette) {
  return (
    <>
      <Rect x={46} y={27} width={68} height={76} rx={8} fill={card} />
      <Path d="M46 45V35a8 8 0 0 1 8-8h52a8 8 0 0 1 8 8v10Z" fill={accent} />
      <Rect x={46} y={27} width={68} height={76} rx={8} {...pen(ink)} />
      <Line x1={63} y1={21} x2={63} y2={32} {...pen(ink, 4)} />
      <Line x1={97} y1={21} x2={97} y2={32} {...pen(ink, 4)} />
      {Array.from({ length: 12 }, (_, i) => (
        <Rect
          key={i}
          x={54 + (i % 4) * 14}
          y={53 + Math.floor(i / 4) * 14}
          width={10}
          height={10}
          rx={3}
          fill={i === 6 ? warm : line}
        />
      ))}
      <Badge x={112} y={97} r={12} green={green} ink={ink} />
    </>
  );
}

/**
 * The bars all end at y = 92, just where the stroke of the base line at 93 begins. To change a
 * bar, change `y` and `height` together so that their sum stays 92. The trend line ends at (105,
 * 36), under the tip of the arrowhead.
 */
function Chart({ card, soft, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Rect x={40} y={24} width={80} height={80} rx={9} fill={card} {...stroke(ink)} />
      <Rect x={51} y={73} width={11} height={19} rx={2.5} fill={soft} />
      <Rect x={66} y={65} width={11} height={27} rx={2.5} fill={soft} />
      <Rect x={81} y={69} width={11} height={23} rx={2.5} fill={soft} />
      <Rect x={96} y={53} width={11} height={39} rx={2.5} fill={accent} />
      <Line x1={48} y1={93} x2={111} y2={93} {...pen(ink)} />
      <Path d="M52 61l17-12 13 6 23-19" {...pen(warm, 3)} />
      <Path d="M96 35l9.5 1-1 9.5" {...pen(warm, 3)} />
    </>
  );
}

/**
 * The clapper comes before the body, which hides it down to y = 91 and leaves only its lower part
 * in view. The sound waves mirror each other around x = 80: 46 and 114, 37 and 123.
 */
function Bell({ card, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Circle cx={80} cy={93} r={9} fill={warm} {...stroke(ink)} />
      <Path
        d="M80 27c-16 0-25 11-25 26v15c0 8-3 11-7 15-3 3-1 8 3 8h58c4 0 6-5 3-8-4-4-7-7-7-15V53c0-15-9-26-25-26Z"
        fill={card}
        {...stroke(ink)}
      />
      <Circle cx={80} cy={22.5} r={4.5} fill={ink} />
      <Path
        d="M46 49c-2.5 5-2.5 11 0 16M37 43c-4.5 9-4.5 19 0 28M114 49c2.5 5 2.5 11 0 16M123 43c4.5 9 4.5 19 0 28"
        {...pen(accent, 3)}
      />
      <Circle cx={104} cy={35} r={8} fill={accent} {...stroke(ink)} />
    </>
  );
}

/**
 * The handle comes before the lens, whose thick ring covers the handle's rounded start. The lens
 * has a fill, so it also hides the corner of the page behind it. The test of `Illustration` relies
 * on the lens being the first circle here.
 */
function Search({ card, blob, line, accent, ink }: IllustrationPalette) {
  return (
    <>
      <Rect x={44} y={20} width={56} height={76} rx={7} fill={card} {...stroke(ink)} />
      <TextBars x={54} y={32} widths={[34, 26, 18]} fill={line} />
      <Line x1={112} y1={88} x2={123} y2={99} {...pen(ink, 8)} />
      <Circle cx={98} cy={74} r={18} fill={blob} {...stroke(accent, 5.5)} />
      <Path d="M88 72c1-5 4-8 9-9" {...pen(ink, 2.5)} />
    </>
  );
}

/**
 * The line and the dot below it form an exclamation mark on the cloud.
 */
function Cloud({ card, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Path
        d="M57 98c-13 0-23-9-23-21 0-11 8-19 19-20 3-16 14-26 29-26 14 0 25 9 28 23 10 1 18 9 18 21 0 13-9 23-22 23Z"
        fill={card}
        {...stroke(ink)}
      />
      <Line x1={81} y1={53} x2={81} y2={70} {...pen(warm, 7)} />
      <Circle cx={81} cy={83} r={4.2} fill={warm} />
    </>
  );
}

/**
 * The shackle reaches down to y = 60 and the body starts at y = 56. Since the body is painted
 * later, it hides the open ends.
 */
function Lock({ warm, ink }: IllustrationPalette) {
  return (
    <>
      <Path d="M63 60V44a17 17 0 0 1 34 0v16" {...pen(ink, 7)} />
      <Rect x={50} y={56} width={60} height={49} rx={11} fill={warm} {...stroke(ink)} />
      <Circle cx={80} cy={76} r={5.5} fill={ink} />
      <Line x1={80} y1={78} x2={80} y2={89} {...pen(ink, 4.5)} />
    </>
  );
}

/**
 * The two stars in the middle share a centre. The inner one turns off the group's stroke, so only
 * the outer one has an outline.
 */
function Sparkle({ card, soft, accent, warm, ink }: IllustrationPalette) {
  return (
    <G {...stroke(ink)}>
      <Spark x={80} y={62} r={42} fill={accent} />
      <Spark x={80} y={62} r={19} fill={card} stroke="none" />
      <Spark x={111} y={37} r={13} fill={warm} />
      <Spark x={51} y={89} r={11} fill={soft} />
    </G>
  );
}

/**
 * The awning comes last and covers the top edge of the wall. The door is an open path whose sides
 * end at y = 107, on the bottom line of the wall.
 */
function Store({ card, line, accent, warmSoft, ink }: IllustrationPalette) {
  // A stripe is 6 wide at the top and 8 at the bottom, where an arc rounds it off, so the awning
  // fans out. Stripe 0 runs from 53–59 to 44–52 and stripe 8 from 101–107 to 108–116. Nine stripes
  // keep that centred on x = 80, so another count needs other offsets.
  const stripe = (i: number) => `M${53 + i * 6} 27h6L${44 + (i + 1) * 8} 49a4 4 0 0 1-8 0Z`;
  return (
    <>
      <Rect x={50} y={40} width={60} height={67} rx={4} fill={card} {...stroke(ink)} />
      <Path d="M59 107V74a4 4 0 0 1 4-4h9a4 4 0 0 1 4 4v33" fill={line} {...stroke(ink)} />
      <Rect x={83} y={70} width={19} height={19} rx={3} fill={warmSoft} {...stroke(ink)} />
      {Array.from({ length: 9 }, (_, i) => (
        <G key={i} {...stroke(ink)}>
          <Path d={stripe(i)} fill={accent} />
          {i % 2 === 1 && <Path d={stripe(i)} fill={card} fillOpacity={0.9} />}
        </G>
      ))}
    </>
  );
}

/**
 * The cargo box and the cab both end at y = 94. The wheels are centred at y = 96 and painted last,
 * so they cover that edge.
 */
function Truck({ card, soft, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Path d="M21 55h10M15 66h16M23 77h8" {...pen(soft, 4)} />
      <Rect x={37} y={40} width={56} height={54} rx={6} fill={card} {...stroke(ink)} />
      <Rect x={47} y={51} width={18} height={12} rx={3} fill={warm} />
      <Path d="M93 57h16a7 7 0 0 1 6 3l10 14a7 7 0 0 1 1 4v12a4 4 0 0 1-4 4H93Z" fill={accent} {...stroke(ink)} />
      <Path d="M100 64h8l8 12h-16Z" fill={card} {...stroke(ink)} />
      {[58, 108].map((x) => (
        <G key={x}>
          <Circle cx={x} cy={96} r={11} fill={ink} />
          <Circle cx={x} cy={96} r={4.5} fill={card} />
        </G>
      ))}
    </>
  );
}

/**
 * The wallet is painted over the banknote, so the note seems to stick out of it. The note turns
 * around (76, 49), its own centre. The clasp reaches 6 units past the right edge of the wallet.
 */
function Wallet({ card, accent, warm, warmSoft, ink }: IllustrationPalette) {
  return (
    <>
      <Coin x={110} y={37} r={12} ink={ink} warm={warm} />
      <Rect x={52} y={32} width={48} height={34} rx={4} transform="rotate(-10 76 49)" fill={warmSoft} {...stroke(ink)} />
      <Rect x={40} y={52} width={76} height={54} rx={11} fill={accent} {...stroke(ink)} />
      <Rect x={92} y={69} width={30} height={20} rx={10} fill={card} {...stroke(ink)} />
      <Circle cx={103} cy={79} r={4} fill={warm} />
    </>
  );
}

/**
 * The green bubble comes second because it overlaps the corner of the first. Each row of dots is
 * centred in its bubble: on x = 69 between 35 and 103, and on x = 101 between 77 and 125.
 */
function Chat({ card, accent, green, ink }: IllustrationPalette) {
  return (
    <>
      <Path
        d="M46 24h46a11 11 0 0 1 11 11v27a11 11 0 0 1-11 11H56L42 85V72a11 11 0 0 1-7-10V35a11 11 0 0 1 11-11Z"
        fill={card}
        {...stroke(ink)}
      />
      {[54, 69, 84].map((x) => (
        <Circle key={x} cx={x} cy={48.5} r={4} fill={accent} />
      ))}
      <Path
        d="M87 59h28a10 10 0 0 1 10 10v16a10 10 0 0 1-5 8v12l-12-10H87a10 10 0 0 1-10-10V69a10 10 0 0 1 10-10Z"
        fill={green}
        {...stroke(ink)}
      />
      {[90, 101, 112].map((x) => (
        <Circle key={x} cx={x} cy={77} r={3.2} fill="#ffffff" />
      ))}
    </>
  );
}

/**
 * The hills have no outline and stay 8 units inside the frame on the left, on the right and at the
 * bottom.
 */
function Picture({ card, accent, warm, ink }: IllustrationPalette) {
  return (
    <>
      <Rect x={38} y={26} width={84} height={76} rx={10} fill={card} {...stroke(ink)} />
      <Circle cx={100} cy={48} r={8} fill={warm} />
      <Path d="M46 91 65 62a4 4 0 0 1 6.6 0L81 76l7-8a4 4 0 0 1 6 0l20 23a2 2 0 0 1-2 3H48a2 2 0 0 1-2-3Z" fill={accent} />
    </>
  );
}

function Done({ green, ink }: IllustrationPalette) {
  return <Badge x={80} y={65} r={39} green={green} ink={ink} />;
}

/**
 * The `Record` type makes a name without a drawing a compile error. `Drawing` relies on that,
 * because it looks a name up without a fallback.
 */
export const drawings: Record<IllustrationName, ComponentType<IllustrationPalette>> = {
  box: Box,
  receipt: Receipt,
  people: People,
  tag: Tag,
  calendar: Calendar,
  chart: Chart,
  bell: Bell,
  search: Search,
  cloud: Cloud,
  lock: Lock,
  sparkle: Sparkle,
  store: Store,
  truck: Truck,
  wallet: Wallet,
  chat: Chat,
  image: Picture,
  done: Done,
};
