import type { ReactNode } from 'react';
import { useLook } from '@/pos/theme/active';
import { PrintSafeContext } from '@/pos/ui/native';

/** Around what stands for a sheet of paper: its texts and elements take nothing from the theme. */
export function PrintSafe({ children }: { children?: ReactNode }) {
  const classic = useLook(({ theme }) => theme.id === 'classic');
  return classic ? children : <PrintSafeContext value>{children}</PrintSafeContext>;
}
