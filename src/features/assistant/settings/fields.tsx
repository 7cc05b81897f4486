import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';

/** Disables autocorrect and autofill for URLs, model names and secrets. */
export const VERBATIM = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const;

export const VerbatimField = (props: ComponentProps<typeof CrudTextField>) => <CrudTextField {...VERBATIM} {...props} />;

type Props = { label: string; value: number; fallback: number; error?: string | null; onChange: (value: number) => void };

/** A number field that is never empty. An empty text or 0 becomes `fallback` at once. */
export const DefaultedNumberField = ({ value, fallback, onChange, ...field }: Props) => (
  <NumberField
    {...field}
    selectTextOnFocus
    placeholder={String(fallback)}
    value={String(value)}
    onChange={(text) => onChange(Number(text) || fallback)}
  />
);
