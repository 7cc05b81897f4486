import type { ViewStyle } from 'react-native';
import { tintOverWhite } from '../../theme/colours';
import type { MockContext, PosMockProps, PosMockSpec } from '../../theme/records';
import { samplePrice, sampleTotal } from '../palettes';

/** Colours, prices and styles that the components of the till's previews share. */

export const screenColour = ({ m, main }: PosMockProps) => m.pageBg ?? tintOverWhite(main, 0.05);

// Leave out "Rp", because there is no room for it.
export const priceOf = ({ currency }: MockContext) => samplePrice(currency).replace('Rp', '');
export const totalOf = ({ currency }: MockContext) => sampleTotal(currency).replace('Rp', '');

/** The colours of the cart button, the counts and the order bar in a preview of the till. */
export type Ink = { fill: string; onFill: string };
export const INKS = {
  midnight: { fill: '#2B3342', onFill: '#FFFFFF' },
  neo: { fill: '#FFD84D', onFill: '#000000' },
  kawaii: { fill: '#FBC3DA', onFill: '#5B3A4E' },
};
export const inkOf = (m: PosMockSpec): Ink => ({ fill: m.text, onFill: '#FFFFFF' });

export const KAWAII_SHADOW = { boxShadow: '0px 2px 5px rgba(224, 85, 154, 0.18)' };

/** Returns the fill, outline and shadow that cards, buttons and fields of a theme have. */
export const surfaceOf = (m: PosMockSpec): ViewStyle => ({
  backgroundColor: m.surface,
  borderWidth: m.borderWidth,
  borderColor: m.border,
  ...(m.softShadow && { boxShadow: '0px 2px 5px rgba(16, 24, 40, 0.08)' }),
  ...(m.hardShadow > 0 && { boxShadow: `${m.hardShadow}px ${m.hardShadow}px 0px #000000` }),
});
