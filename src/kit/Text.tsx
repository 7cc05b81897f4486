import { Text as PlatformText, type TextProps } from 'react-native';
import { useKitRules } from './KitProvider';

/** What every text of the kit is drawn with. */
export function Text(props: TextProps) {
  const { maxFontScale, inLanguage } = useKitRules();
  return <PlatformText maxFontSizeMultiplier={maxFontScale} {...(inLanguage?.(props) ?? props)} />;
}
