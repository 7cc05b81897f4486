import { Text as PlatformText, type TextProps } from 'react-native';
import { useKitRules, useWords } from './KitProvider';

/** What the kit's pieces draw their texts with. Screens take `Txt`. */
export function Text(props: TextProps) {
  const { maxFontScale } = useKitRules();
  return <PlatformText maxFontSizeMultiplier={maxFontScale} {...useWords(props)} />;
}
