import { useT } from '@/core/i18n/translate';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/operations/commission';
import { PRESETS, type Preset } from './periods';

export function PresetChips(choice: { value: Preset; onChange: (preset: Preset) => void }) {
  const t = useT();
  return <ChipTabs {...choice} scroll options={PRESETS.map((key) => ({ key, label: t(`commission.preset.${key}`) }))} />;
}
