import type { AppLocale } from '@/lib/texts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';

export type PeriodOption<Key = string> = { key: Key; label: { en: string; id?: string } };

type Props<Key> = {
  options: readonly PeriodOption<Key>[];
  value: Key;
  onChange: (key: Key) => void;
  locale: AppLocale;
};

export const PeriodChips = <Key extends string>({ options, locale, ...choice }: Props<Key>) => (
  <ChipTabs {...choice} options={options.map(({ key, label }) => ({ key, label: label[locale] ?? label.en }))} />
);
