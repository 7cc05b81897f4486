/** The colours and sample figures that several components use. */

/** How far the hues of tiles, cards and other elements are from the hue of the main colour, in degrees. */
export const HUE_STEPS = [0, 60, 180, 300];

export const CRAYON_COLORS = ['#E8453C', '#FF8A3D', '#FFC531', '#3DBB6A', '#2E86DE', '#8E5BD9'];
export const PASTEL_COLORS = ['#FFC8D9', '#FFD9A8', '#FFF0A0', '#BFF0D4', '#BFE3FF', '#DCCBFF'];
/** The colours for drawings and texts on the pastel colour with the same index. */
export const PASTEL_INK_COLORS = ['#C2255C', '#C2570C', '#8F6400', '#1E8E55', '#1971C2', '#6741D9'];

export const GOLD_STOPS = [
  { offset: 0, color: '#B8903A' },
  { offset: 0.5, color: '#E3C77A' },
  { offset: 1, color: '#B8903A' },
];

/** Returns the entry at `index`. After the last entry, counting continues with the first. */
export const nth = <Entry>(list: readonly Entry[], index: number): Entry => list[index % list.length];

export const samplePrice = (currency: string) => (currency === '$' ? '$4.50' : 'Rp45.000');
export const sampleTotal = (currency: string) => (currency === '$' ? '$9.00' : 'Rp90.000');
