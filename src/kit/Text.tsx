import { Text as PlatformText, type TextProps } from 'react-native';
import { useKitRules, useWords } from './KitProvider';

/** What every text of the kit is drawn with. */
export function Text(props: TextProps) {
  const { maxFontScale } = useKitRules();
  return <PlatformText maxFontSizeMultiplier={maxFontScale} {...useWords(props)} />;
}
