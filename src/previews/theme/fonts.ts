import type { MockFont } from './records';

/** The fonts of the previews: fonts that the dashboard uses too, and fonts of the system. */
export const MOCK_FONTS = {
  jakarta: { fontFamily: 'PlusJakartaSans_400Regular' },
  jakartaSemiBold: { fontFamily: 'PlusJakartaSans_600SemiBold' },
  jakartaTight: { fontFamily: 'PlusJakartaSans_600SemiBold', letterSpacing: -0.2 },
  jakartaAiry: { fontFamily: 'PlusJakartaSans_600SemiBold', letterSpacing: 0.1 },
  jakartaBold: { fontFamily: 'PlusJakartaSans_700Bold' },
  inter: { fontFamily: 'Inter_400Regular' },
  interSemiBold: { fontFamily: 'Inter_600SemiBold' },
  geist: { fontFamily: 'Geist_400Regular' },
  geistSemiBold: { fontFamily: 'Geist_600SemiBold' },
  geistBold: { fontFamily: 'Geist_700Bold' },
  hankenSemiBold: { fontFamily: 'HankenGrotesk_600SemiBold' },
  hankenBold: { fontFamily: 'HankenGrotesk_700Bold', letterSpacing: -0.2 },
  mono: { fontFamily: 'monospace', fontWeight: '500' },
  monoBold: { fontFamily: 'monospace', fontWeight: '700' },
  serif: { fontFamily: 'serif' },
  serifBold: { fontFamily: 'serif', fontWeight: '700' },
  serifItalic: { fontFamily: 'serif', fontStyle: 'italic' },
  systemSemiBold: { fontWeight: '600' },
  systemBold: { fontWeight: '700' },
} satisfies Record<string, MockFont>;
