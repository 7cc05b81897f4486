import { Txt } from '@/kit/Txt';
import { useTranslate } from '@/pos/language/useTranslate';

/** Translates a template, fills in its values, and shows the values in bold. */
export function Question({ template, values }: { template: string; values: Record<string, string> }) {
  const parts = useTranslate()(template).split(/\{(\w+)\}/);
  return (
    <Txt>
      {parts.map((part, i) =>
        i % 2 ? (
          <Txt key={part} v="bodyBold">
            {values[part]}
          </Txt>
        ) : (
          part
        ),
      )}
    </Txt>
  );
}
