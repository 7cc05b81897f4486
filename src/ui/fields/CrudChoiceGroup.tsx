import type { ComponentProps } from 'react';
import { ChipTabs } from '@/ui/tiles/ChipTabs';

type Props<Value> = Omit<ComponentProps<typeof ChipTabs>, 'options' | 'value' | 'onChange' | 'scroll'> & {
  options: readonly { value: Value; label: string }[];
  value?: Value | null;
  onChange: (value: Value) => void;
};

/** Takes the same options as `CrudSelectField`, but shows all of them as chips. */
export const CrudChoiceGroup = <Value extends string | number | boolean>({ options, ...choice }: Props<Value>) => (
  <ChipTabs {...choice} options={options.map(({ value, label }) => ({ key: value, label }))} />
);
