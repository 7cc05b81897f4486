import { StyleSheet } from 'react-native';
import { darkenTo } from '@/lib/look/colour';
import { useGlobalStore } from '@/pos/data/globalState';
import { PAPER } from '@/pos/styles/themeSets';

/** The pages that a payer is shown are dark on white in every theme: codes are scanned from them. */

export const INK = '#111827';
export const MUTED = '#5B6472';
export const RULE = '#E8E8E8';

/** The shop's colour, dark enough to be read on white. */
export const usePaperAccent = () =>
  darkenTo(
    useGlobalStore(({ state }) => state.color.primary),
    4.5,
  );

export const paper = StyleSheet.create({
  card: { padding: 16, gap: 12, borderRadius: 16, borderWidth: 1, borderColor: RULE, backgroundColor: PAPER },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  middle: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  heading: { fontFamily: 'Lato-Bold', fontSize: 16, color: INK },
  strong: { fontFamily: 'Lato-Bold', fontSize: 14, color: INK },
  body: { fontFamily: 'Lato-Regular', fontSize: 14, lineHeight: 20, color: INK },
  small: { fontFamily: 'Lato-Regular', fontSize: 13, color: MUTED },
});
