import { Txt } from '@/kit/Txt';
import { useTranslate } from '@/pos/language/useTranslate';

/** Translates a template as a whole, and shows its filled-in values in bold. */
export function Question({ template, values }: { template: string; values: Record<string, string> }) {
  const pieces = useTranslate()(template).split(/\{(\w+)\}/);
  return (
    <Txt>
      {pieces.map((piece, i) =>
        i % 2 ? (
          <Txt key={piece} v="bodyBold">
            {values[piece]}
          </Txt>
        ) : (
          piece
        ),
      )}
    </Txt>
  );
}
