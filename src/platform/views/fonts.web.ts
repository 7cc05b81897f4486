const FILES: Record<string, string> = {
  Geist_400Regular: require('@expo-google-fonts/geist/400Regular/Geist_400Regular.ttf'),
  Geist_600SemiBold: require('@expo-google-fonts/geist/600SemiBold/Geist_600SemiBold.ttf'),
  Geist_700Bold: require('@expo-google-fonts/geist/700Bold/Geist_700Bold.ttf'),
  HankenGrotesk_600SemiBold: require('@expo-google-fonts/hanken-grotesk/600SemiBold/HankenGrotesk_600SemiBold.ttf'),
  HankenGrotesk_700Bold: require('@expo-google-fonts/hanken-grotesk/700Bold/HankenGrotesk_700Bold.ttf'),
  Inter_400Regular: require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  Inter_600SemiBold: require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf'),
  PlusJakartaSans_400Regular: require('@expo-google-fonts/plus-jakarta-sans/400Regular/PlusJakartaSans_400Regular.ttf'),
  PlusJakartaSans_500Medium: require('@expo-google-fonts/plus-jakarta-sans/500Medium/PlusJakartaSans_500Medium.ttf'),
  PlusJakartaSans_600SemiBold: require('@expo-google-fonts/plus-jakarta-sans/600SemiBold/PlusJakartaSans_600SemiBold.ttf'),
  PlusJakartaSans_700Bold: require('@expo-google-fonts/plus-jakarta-sans/700Bold/PlusJakartaSans_700Bold.ttf'),
};

// Registers all fonts. The browser downloads a font when a text first uses it.
for (const [name, file] of Object.entries(FILES)) document.fonts.add(new FontFace(name, `url(${file})`, { display: 'swap' }));

// With expo-font, the icons would briefly turn into boxes whenever expo-font loads another font.
const ICONS = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Feather.ttf');
document.fonts.add(new FontFace('feather', `url(${ICONS})`, { display: 'block' }));

/** Downloads these fonts now, so that the first page does not change its font. */
export async function loadFonts(names: string[]): Promise<void> {
  await Promise.all(names.filter((name) => name in FILES).map((name) => document.fonts.load(`16px ${name}`)));
}
