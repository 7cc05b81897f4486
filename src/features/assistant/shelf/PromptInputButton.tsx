import type { ReactNode } from 'react';
import { useTheme } from '@/core/theme/themeColors';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

/** Shows a text, such as the name of the AI model, in the shape of a button. A press does nothing. */
export function PromptInputButton({ children }: { children?: ReactNode }) {
  const theme = useTheme();
  return (
    <Tap style={{ borderRadius: 999, paddingHorizontal: 12, paddingVertical: 6, backgroundColor: theme.surface }}>
      <Txt v="smallBold">{children}</Txt>
    </Tap>
  );
}
