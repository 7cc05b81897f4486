import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { withLeadingZeros } from '@/lib/text/typing';
import { formatDay, isIsoDay, presetRange } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { DayField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/periods';

type PeriodPreset = 'thisMonth' | 'last7' | 'last30' | 'lastMonth';
export type Period = { key: PeriodPreset | 'custom'; date_from: string; date_to: string };

/** Keep the result in state, so that an open page does not change its period at midnight. */
export function periodOf(key: PeriodPreset, timeZone = 'Asia/Jakarta'): Period {
  const { from, to } = presetRange(key, timeZone);
  return { key, date_from: from, date_to: to };
}

type Props = {
  value: Period;
  onChange: (period: Period) => void;
  presets?: readonly PeriodPreset[];
  /** Set this if the page itself shows the days of the period. */
  hideDays?: boolean;
};

export function PeriodPicker({ value, onChange, presets = ['thisMonth', 'last30', 'lastMonth'], hideDays }: Props) {
  const t = useT();
  const locale = useLocale();
  const [draft, setDraft] = useState({ ...value, open: false, error: '' });
  const edit = (changes: Partial<typeof draft>) => setDraft((current) => ({ ...current, error: '', ...changes }));

  function apply() {
    const [date_from, date_to] = [draft.date_from, draft.date_to].map(withLeadingZeros);
    if (!isIsoDay(date_from) || !isIsoDay(date_to)) return edit({ error: t('stockAdj.custom.errorFormat') });
    if (date_from > date_to) return edit({ error: t('stockAdj.custom.errorOrder') });
    edit({ open: false });
    onChange({ key: 'custom', date_from, date_to });
  }

  return (
    <View style={styles.picker}>
      <ChipTabs
        scroll
        options={[...presets, 'custom' as const].map((key) => ({ key, label: t(`stockAdj.period.${key}`) }))}
        value={value.key}
        onChange={(key) => (key === 'custom' ? edit({ ...value, open: true }) : onChange(periodOf(key)))}
      />
      {!hideDays && <Txt v="small">{`${formatDay(value.date_from, locale)} → ${formatDay(value.date_to, locale)}`}</Txt>}
      <CrudModal
        open={draft.open}
        title={t('stockAdj.custom.title')}
        description={t('stockAdj.custom.description')}
        confirmLabel={t('stockAdj.custom.apply')}
        errorMessage={draft.error}
        onClose={() => edit({ open: false })}
        onConfirm={apply}
      >
        <DayField label={t('stockAdj.custom.from')} value={draft.date_from} onChange={(date_from) => edit({ date_from })} />
        <DayField label={t('stockAdj.custom.to')} value={draft.date_to} onChange={(date_to) => edit({ date_to })} />
      </CrudModal>
    </View>
  );
}

const styles = StyleSheet.create({ picker: { gap: 4 } });
