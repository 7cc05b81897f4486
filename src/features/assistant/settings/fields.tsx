import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';

/** For addresses, names of models and secrets, which a keyboard must neither mend nor learn. */
export const VERBATIM = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const;

export const VerbatimField = (props: ComponentProps<typeof CrudTextField>) => <CrudTextField {...VERBATIM} {...props} />;

type Props = { label: string; value: number; fallback: number; error?: string | null; onChange: (value: number) => void };

/** Never empty: what is no number gives way to its fallback at once. */
export const DefaultedNumberField = ({ value, fallback, onChange, ...field }: Props) => (
  <NumberField
    {...field}
    selectTextOnFocus
    placeholder={String(fallback)}
    value={String(value)}
    onChange={(text) => onChange(Number(text) || fallback)}
  />
);
