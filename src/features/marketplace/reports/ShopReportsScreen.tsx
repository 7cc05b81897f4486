/*
 * Shows the report queue to an owner or admin and a closed page to anyone else. The filters held
 * in `Queue` go into the list query, and opening one of its rows stores the id in `selected`,
 * which opens the detail sheet. An `id` in the route parameters opens the same sheet without a
 * choice from the list. Closing the sheet clears the selection and removes that parameter.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useIsOwner, useIsOwnerOrAdmin } from '@/core/shop/roles';
import { idParam } from '@/lib/links/routeParams';
import { isOn } from '@/lib/net/flags';
import '@/texts/marketplace/customerReports';
import '@/texts/errors';
import '@/texts/settings/shopRules';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudListState } from '@/ui/crud/CrudListState';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useShopReportsQuery } from './api';
import { ReportDetailSheet } from './ReportDetailSheet';
import { ReportFilterBar } from './ReportFilterBar';
import { ReportRow } from './ReportRow';
import type { ReportFilters } from './records';

/** The complaints of customers. The owner and admins handle them. */
export function ShopReportsScreen() {
  const t = useT();
  // The role check sits outside `Queue`, so the list query and its state do not exist for a user
  // without the role.
  return useIsOwnerOrAdmin() ? <Queue /> : <ClosedPage heading={t('r19.rep.setting')} title={t('r18.err.ROLE_FORBIDDEN')} />;
}

function Queue() {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const params = useLocalSearchParams();
  const isOwner = useIsOwner();
  const takesReports = useAuthStore((state) => isOn(state.shop?.reports_enabled));
  const [filters, setFilters] = useState<ReportFilters>({ status: 'OPEN', target_type: null, category: null, seller_id: null });
  const list = useShopReportsQuery(filters);
  const [selected, setSelected] = useState<number | null>(null);

  // A notification opens the page with the id of its report.
  const notifiedId = idParam(params.id);
  // Remembers the last id taken from the route. With id 7 in the route, the first render selects
  // 7, and later renders find 7 equal to `openedId` and leave the selection alone. Without this
  // comparison, setting state during render would loop, and the user could not close report 7 or
  // select another one.
  const [openedId, setOpenedId] = useState<number>();
  if (notifiedId && notifiedId !== openedId) {
    setOpenedId(notifiedId);
    setSelected(notifiedId);
  }

  function close() {
    setSelected(null);
    // A report opened from the list has no id in the route, so the route is then left as it is.
    if (params.id !== undefined) router.setParams({ id: undefined });
  }

  // The list state gets an error only while there are no rows. If a later read fails, the rows
  // that are already loaded stay visible.
  const isEmpty = list.rows.length === 0;
  return (
    <DashboardFrame refreshing={list.isRefetching} onRefresh={list.refetch}>
      {!takesReports && <BentoNote>{t('r19.rep.disabledNote')}</BentoNote>}
      <ReportFilterBar filters={filters} onChange={(changes) => setFilters({ ...filters, ...changes })} />
      <CrudListState
        isLoading={list.isLoading}
        error={list.isError && isEmpty}
        errorTitle={r18ErrorMessage(list.error, locale, t('r19.rep.loadFailed'))}
        onRetry={list.retry}
        isEmpty={isEmpty}
        emptyIcon="flag"
        emptyTitle={t('r19.rep.empty')}
        emptyDescription={t('r19.rep.emptyHint')}
      >
        <BentoRows rows={list.rows} Row={ReportRow} onOpen={setSelected} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <ReportDetailSheet reportId={selected} open={selected !== null} isOwner={isOwner} onClose={close} />
    </DashboardFrame>
  );
}
