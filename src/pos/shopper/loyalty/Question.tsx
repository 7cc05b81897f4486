import { Txt } from '@/kit/Txt';
import { useTranslate } from '@/pos/language/useTranslate';

/** A sentence that is translated whole, with what it asks about in bold in the place of each {name}. */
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
