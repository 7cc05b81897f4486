import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FieldRow } from '@/ui/fields/FieldRow';
import { DayField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/common';
import '@/texts/storefront/storefrontAnalytics';
import { validateCustomRange, wibToday } from './figures';
import { ANALYTICS_RANGES, type AnalyticsRange } from './records';

const OFFERED_RANGES = ANALYTICS_RANGES.filter((key) => key !== 'yesterday');
const ERRORS = {
  format: 'sfAnalytics.custom.errorFormat',
  order: 'sfAnalytics.custom.errorOrder',
  future: 'sfAnalytics.custom.errorFuture',
  span: 'sfAnalytics.custom.errorSpan',
};

export function RangeChips({
  selectedRange,
  onApply,
}: {
  selectedRange: AnalyticsRange;
  onApply: (range: AnalyticsRange) => void;
}) {
  const t = useT();
  const [customDates, setCustomDates] = useState({ from: wibToday(), to: wibToday() });
  const [open, setOpen] = useState(false);
  const [error, setError] = useState('');

  function selectRange(range: AnalyticsRange['range']) {
    if (range !== 'custom') return onApply({ range });
    if (selectedRange.from && selectedRange.to) setCustomDates({ from: selectedRange.from, to: selectedRange.to });
    setError('');
    setOpen(true);
  }

  function applyCustom() {
    const [from, to] = [customDates.from.trim(), customDates.to.trim()];
    const fault = validateCustomRange(from, to);
    if (fault) return setError(t(ERRORS[fault]));
    onApply({ range: 'custom', from, to });
    setOpen(false);
  }

  return (
    <>
      <ChipTabs
        scroll
        accessibilityLabel={t('sfAnalytics.rangeLabel')}
        options={OFFERED_RANGES.map((key) => ({ key, label: t(`sfAnalytics.range.${key}`) }))}
        value={selectedRange.range}
        onChange={selectRange}
      />
      <CrudModal
        open={open}
        title={t('sfAnalytics.custom.title')}
        description={t('sfAnalytics.custom.description')}
        confirmLabel={t('sfAnalytics.custom.apply')}
        cancelLabel={t('common.cancel')}
        errorMessage={error}
        onClose={() => setOpen(false)}
        onConfirm={applyCustom}
      >
        <FieldRow>
          <DayField
            label={t('sfAnalytics.custom.from')}
            value={customDates.from}
            onChange={(from) => setCustomDates({ ...customDates, from })}
          />
          <DayField
            label={t('sfAnalytics.custom.to')}
            helperText={t('sfAnalytics.custom.hint')}
            value={customDates.to}
            onChange={(to) => setCustomDates({ ...customDates, to })}
          />
        </FieldRow>
      </CrudModal>
    </>
  );
}
