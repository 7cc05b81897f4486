import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  flex: { flex: 1 },
  row: { flexDirection: 'row' },
  center: { alignItems: 'center' },
  between: { justifyContent: 'space-between' },
  end: { alignItems: 'flex-end' },
  selfStart: { alignSelf: 'flex-start' },
  textCenter: { textAlign: 'center' },
  clip: { overflow: 'hidden' },
  fullWidth: { alignSelf: 'stretch' },
  shrink: { flexShrink: 1 },
  ctaButton: { alignItems: 'center', justifyContent: 'center' },
  ctaDock: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  tabular: { fontVariant: ['tabular-nums'] },

  frame: {
    width: '100%',
    aspectRatio: 0.78,
    borderRadius: 10,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(16, 33, 38, 0.10)',
    pointerEvents: 'none',
  },
  sfFrame: { aspectRatio: 0.7 },

  mockText: { includeFontPadding: false },
  strike: { textDecorationLine: 'line-through' },
  upperTracked: { letterSpacing: 1.3 },
  underline: { textDecorationLine: 'underline' },
  countBadgeText: { fontFamily: 'Inter_600SemiBold', fontSize: 4.5, lineHeight: 6 },
  diamond: { fontSize: 5, lineHeight: 6 },

  softShadow: { boxShadow: '0px 4px 10px rgba(0, 0, 0, 0.08)' },
  lightShadow: { boxShadow: '0px 1px 2px rgba(0, 0, 0, 0.08)' },
  floatShadow: { boxShadow: '0px 4px 10px rgba(0, 0, 0, 0.20)' },
  dockShadow: { boxShadow: '0px -1px 3px rgba(0, 0, 0, 0.08)' },
  softCardShadow: { boxShadow: '0px 4px 12px rgba(16, 24, 40, 0.07)' },

  chip: { height: 10, paddingHorizontal: 5, alignItems: 'center', justifyContent: 'center' },
  image: { width: '100%' },
  /** A dashed border on all four sides. Android cannot show a dashed border on a single side: use `DashedRule` for one side. */
  dashed: { borderWidth: 1, borderStyle: 'dashed' },
  softSheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12, boxShadow: '0px -3px 10px rgba(16, 24, 40, 0.08)' },
  cornerBadge: { position: 'absolute', top: 2.5, left: 2.5 },
});
