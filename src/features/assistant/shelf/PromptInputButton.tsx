import type { ReactNode } from 'react';
import { useTheme } from '@/core/theme/themeColors';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

/** Looks like a button, but its parent handles the press. */
export function PromptInputButton({ children }: { children?: ReactNode }) {
  const theme = useTheme();
  return (
    <Tap style={{ borderRadius: 999, paddingHorizontal: 12, paddingVertical: 6, backgroundColor: theme.surface }}>
      <Txt v="smallBold">{children}</Txt>
    </Tap>
  );
}
