import { StyleSheet } from 'react-native';
import { darkenTo } from '@/lib/look/colour';
import { useGlobalStore } from '@/pos/data/globalState';
import { PAPER } from '@/pos/styles/themeSets';

/** The payment pages have light cards in every theme, so that a camera can read the QR codes. */

export const TEXT_COLOR = '#111827';
export const MUTED_COLOR = '#5B6472';
export const BORDER_COLOR = '#E8E8E8';

/** Returns the shop's colour, darkened until it is readable on white. */
export const usePaperAccent = () =>
  darkenTo(
    useGlobalStore(({ state }) => state.color.primary),
    4.5,
  );

export const paper = StyleSheet.create({
  card: { padding: 16, gap: 12, borderRadius: 16, borderWidth: 1, borderColor: BORDER_COLOR, backgroundColor: PAPER },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  middle: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  heading: { fontFamily: 'Lato-Bold', fontSize: 16, color: TEXT_COLOR },
  strong: { fontFamily: 'Lato-Bold', fontSize: 14, color: TEXT_COLOR },
  body: { fontFamily: 'Lato-Regular', fontSize: 14, lineHeight: 20, color: TEXT_COLOR },
  small: { fontFamily: 'Lato-Regular', fontSize: 13, color: MUTED_COLOR },
});
