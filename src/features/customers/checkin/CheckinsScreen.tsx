/*
 * Lists the check-ins of a period, filtered by result, and lets an owner or admin void one of
 * them. Voiding takes three steps: a row hands over its record, an action sheet opens for that
 * record, and its action opens a form that asks for the reason. The record is copied into the form
 * at the last step, so the form no longer depends on the sheet, which clears the picked record
 * when it closes.
 */
import { useState } from 'react';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { useShopTimezone } from '@/core/shop/timeZones';
import { reasonError } from '@/features/customers/passes/passForms';
import { ReasonField } from '@/features/customers/passes/ReasonField';
import { useDay } from '@/kit/hooks/useDay';
import { Txt } from '@/kit/Txt';
import { addDays } from '@/lib/time/dates';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/customers/checkins';
import '@/texts/errors';
import '@/texts/customers/passes';
import '@/texts/shopWords';
import { type CheckinFilter, type CheckinRecord, useCheckinsQuery, useVoidCheckinMutation } from './api';
import { CheckinRow } from './CheckinRow';

/**
 * The log is a component of its own, so its query does not run for people without the role, who
 * see the closed page.
 */
export function CheckinsScreen() {
  const t = useT();
  return useIsOwnerOrAdmin() ? <CheckinLog /> : <ClosedPage heading={t('m1.word.checkin')} title={t('r18.err.ROLE_FORBIDDEN')} />;
}

function CheckinLog() {
  const t = useT();
  const locale = useLocale();
  const moduleOn = useModuleOn('checkin');
  const today = useDay(useShopTimezone());
  const [days, setDays] = useState(7);
  const [result, setResult] = useState<CheckinFilter['result']>(null);
  // Doubles as the open state of the action sheet: the sheet is open as long as a record is set.
  const [pickedCheckin, setPickedCheckin] = useState<CheckinRecord>();
  // The period includes today: 1 day starts today, and 7 days start 6 days earlier. A `result` of
  // null stands for the option that shows all check-ins.
  const log = useCheckinsQuery({ from: addDays(today, 1 - days), to: today, result });
  const voidCheckin = useVoidCheckinMutation();
  // `id` and `name` are not typed by the user. They travel with the form so that the dialog can
  // name the customer and the request can name the check-in. The id of 0 is a filler until a
  // record is opened.
  const form = useCrudForm({ id: 0, name: '', reason: '' });
  const { id, name, reason } = form.values;

  // The reason is checked as it was typed, and an error from `reasonError` appears at the field.
  // The request gets it without spaces at either end.
  const confirmVoid = () =>
    form.save(() => voidCheckin({ id, reason: reason.trim() }), {
      validate: () => ({ reason: reasonError(reason, locale) }),
      successMessage: t('m1.ck.voidDone'),
    });

  // With the module off, the log stays readable under a note. `CheckinRow` receives the same flag
  // and then offers no menu, so the steps for voiding cannot begin.
  return (
    <DashboardFrame refreshing={log.isRefetching} onRefresh={() => log.refetch()}>
      {!moduleOn && <BentoNote>{t('m1.ck.moduleOff')}</BentoNote>}
      <FilterChips
        value={days}
        onChange={setDays}
        options={[
          { key: 1, label: t('m1.ck.range.today') },
          { key: 7, label: t('m1.ck.range.last7') },
          { key: 30, label: t('m1.ck.range.last30') },
        ]}
      />
      <FilterChips<CheckinFilter['result']>
        value={result}
        onChange={setResult}
        options={[
          { key: null, label: t('m1.ck.all') },
          { key: 'OK', label: t('m1.ck.result.OK') },
          { key: 'DENIED', label: t('m1.ck.result.DENIED') },
        ]}
      />
      <CrudListState
        isLoading={log.isLoading}
        error={log.error}
        errorTitle={r18ErrorMessage(log.error, locale, t('m1.ck.loadFailed'))}
        onRetry={log.retry}
        isEmpty={log.rows.length === 0}
        emptyIcon="check-square"
        emptyTitle={t('m1.ck.empty')}
        emptyDescription={t('m1.ck.emptyHint')}
      >
        <BentoRows rows={log.rows} Row={CheckinRow} moduleOn={moduleOn} onPick={setPickedCheckin} />
      </CrudListState>
      <ShowMoreRows list={log} />

      <CrudActionSheet
        open={!!pickedCheckin}
        title={pickedCheckin?.customer?.fullname ?? undefined}
        actions={[
          {
            key: 'void',
            icon: 'x-circle',
            label: t('m1.ck.void'),
            danger: true,
            // The guard is needed because the action list is built even while no record is picked.
            // Setting `reason` to an empty text keeps the reason for an earlier check-in from
            // appearing again for this one.
            onPress: () =>
              pickedCheckin && form.open({ id: pickedCheckin.id, name: pickedCheckin.customer?.fullname ?? '', reason: '' }),
          },
        ]}
        onClose={() => setPickedCheckin(undefined)}
      />
      <CrudModal
        {...form.modal}
        title={t('m1.ck.voidTitle')}
        description={name}
        confirmLabel={t('m1.ck.void')}
        danger
        cancelLabel={t('m1.pass.cx.keep')}
        onConfirm={confirmVoid}
      >
        <Txt v="small">{t('m1.ck.voidBody')}</Txt>
        <ReasonField {...form.text('reason')} required />
      </CrudModal>
    </DashboardFrame>
  );
}
