import type { ComponentPropsWithRef } from 'react';
import { Text as PlatformText } from 'react-native';
import { keepTogether } from '@/lib/text/keepTogether';
import { lineEnds } from '@/platform/views/lineEnds';
import { useKitRules, useWords } from './KitProvider';

/** What the kit's pieces draw their texts with. Screens take `Txt`. */
export function Text(props: ComponentPropsWithRef<typeof PlatformText>) {
  const { maxFontScale } = useKitRules();
  const { children, style, ...rest } = useWords(props);
  const text = typeof children === 'string' ? children : '';
  return (
    <PlatformText maxFontSizeMultiplier={maxFontScale} {...rest} style={[!/ [·•] /.test(text) && lineEnds, style]}>
      {text ? keepTogether(text) : children}
    </PlatformText>
  );
}
