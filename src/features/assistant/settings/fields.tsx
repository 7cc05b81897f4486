import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';

/** For addresses, names of models and secrets, which a keyboard must neither mend nor learn. */
export const VERBATIM = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const;

export const VerbatimField = (props: ComponentProps<typeof CrudTextField>) => <CrudTextField {...VERBATIM} {...props} />;

type Props = { label: string; value: number; fallback: number; error?: string | null; onChange: (value: number) => void };

/** Never empty: what is no number gives way to its fallback at once. */
export const DefaultedNumberField = ({ value, fallback, onChange, ...field }: Props) => (
  <CrudTextField
    {...field}
    keyboardType="number-pad"
    selectTextOnFocus
    placeholder={String(fallback)}
    value={String(value)}
    onChangeText={(text) => onChange((Number.isFinite(Number(text)) && Number(text)) || fallback)}
  />
);
