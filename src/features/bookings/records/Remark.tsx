/*
 * Shows a small coloured text, or nothing at all if the text is null, undefined or empty.
 */
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

export function Remark({ text, tone = 'warning' }: { text?: string | null; tone?: 'warning' | 'danger' }) {
  const { color } = useUi();
  if (!text) return null;
  return (
    <Txt v="small" color={color[tone]}>
      {text}
    </Txt>
  );
}
