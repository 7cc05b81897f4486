import type { ReactNode } from 'react';
import { useThemeLook } from '@/pos/theme/active';
import { PrintSafeContext } from '@/pos/ui/native';

/** Put this around content that looks like paper. Its texts then do not get the theme's colour. */
export function PrintSafe({ children }: { children?: ReactNode }) {
  const classic = useThemeLook(({ theme }) => theme.id === 'classic');
  return classic ? children : <PrintSafeContext value>{children}</PrintSafeContext>;
}
