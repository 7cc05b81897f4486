/*
 * Puts together the list of passes, its filters, the totals and the sheets for details, actions
 * and free passes. The chosen chip and the search text form the filter of the list query. Opening
 * a row stores its id for the detail sheet, and its menu stores the row for the action sheet.
 * Actions from both places go through openAction into one form, while a free pass has a form of
 * its own.
 */
import { useDeferredValue, useState } from 'react';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoNote, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { ShowMoreRows } from '@/ui/crud/ShowMoreRows';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonStats } from '@/ui/skeleton/layouts';
import '@/texts/customers/passes';
import { type CustomerPass, newRequestId, type PassAction, usePassesQuery, usePassSummaryQuery } from './api';
import { GrantPassSheet } from './GrantPassSheet';
import { PassActionSheets } from './PassActionSheets';
import { filterOfChip, type PassChip, PassChips } from './PassChips';
import { PassDetailSheet } from './PassDetailSheet';
import { PassFigures } from './PassFigures';
import { PassRenewalBlock } from './PassRenewalBlock';
import { PassRow } from './PassRow';
import { EMPTY_ACTION, EMPTY_GRANT } from './passForms';
import { PASS_ACTION_ICON, passActionsFor } from './passRules';

/** Lists the customers' passes and their end dates. Only the owner and admins see the totals and can change passes. */
export function PassesScreen() {
  const t = useT();
  const locale = useLocale();
  const moduleOn = useModuleOn('passes');
  const isManager = useIsOwnerOrAdmin();
  // Changing passes needs the module as well as the role. The renewal block gets isManager
  // instead, so invoices can still be cancelled while the module is off.
  const canManage = moduleOn && isManager;
  const [chip, setChip] = useState<PassChip>('ACTIVE');
  const [search, setSearch] = useState('');
  // Keeps the id and not the row, because rows may lack the fields that the details need.
  const [passId, setPassId] = useState<number>();
  const [menuRow, setMenuRow] = useState<CustomerPass>();
  const actionForm = useCrudForm(EMPTY_ACTION);
  const grantForm = useCrudForm(EMPTY_GRANT);
  // Typing stays smooth because the list follows the search text with a lower priority. The list
  // state gets the same deferred text, so it describes the search that was really sent.
  const deferredSearch = useDeferredValue(search);
  const list = usePassesQuery({ ...filterOfChip(chip), q: deferredSearch });
  const figures = usePassSummaryQuery(isManager);
  // A disabled query can still return cached data, so the role is checked again before the totals
  // reach the tiles and the chips.
  const summary = isManager ? figures.data : undefined;

  // Each opening gets a new request id. A retry from the open sheet repeats that id, while opening
  // the sheet again starts a separate request.
  const openGrant = () => grantForm.open({ ...EMPTY_GRANT, request_id: newRequestId() });
  // The detail is passed only if the action starts in the detail sheet. From the row menu it stays
  // undefined, and the form has just the row.
  const openAction = (action: PassAction, pass: CustomerPass, detail?: CustomerPass) =>
    actionForm.open({ ...EMPTY_ACTION, action, pass, detail, request_id: newRequestId() });

  const rowActions = (row: CustomerPass): CrudAction[] =>
    passActionsFor(row).map((action) => ({
      key: action,
      label: t(`m1.pass.act.${action}`),
      icon: PASS_ACTION_ICON[action],
      danger: action === 'cancel',
      onPress: () => openAction(action, row),
    }));

  // A manual refetch runs even on a disabled query, so the role guards it here too. The detail
  // sheet hides while an action form is open but passId stays set, so the details return
  // afterwards. The key on the renewal block discards a half-written reason when another pass is
  // opened.
  return (
    <DashboardFrame
      refreshing={list.isRefetching}
      onRefresh={() => Promise.all([list.refetch(), isManager && figures.refetch()])}
      fab={canManage && <CrudFab label={t('m1.pass.gr.title')} onPress={openGrant} />}
    >
      {!moduleOn && <BentoNote>{t('m1.pass.moduleOff')}</BentoNote>}
      {figures.isLoading && <SkeletonStats count={3} />}
      {summary && <PassFigures summary={summary} />}
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('m1.pass.search')} />
      <PassChips value={chip} summary={summary} onChange={setChip} />
      <CrudListState
        isLoading={list.isLoading}
        error={list.error}
        errorTitle={r18ErrorMessage(list.error, locale, t('m1.pass.loadFailed'))}
        onRetry={list.retry}
        isEmpty={list.rows.length === 0}
        search={deferredSearch}
        emptyIcon="credit-card"
        emptyTitle={t('m1.pass.empty')}
        emptyDescription={t('m1.pass.emptyHint')}
      >
        <BentoRows rows={list.rows} Row={PassRow} canManage={canManage} onOpen={({ id }) => setPassId(id)} onMenu={setMenuRow} />
      </CrudListState>
      <ShowMoreRows list={list} />

      <PassDetailSheet
        passId={passId}
        open={!!passId && !actionForm.modal.open}
        canManage={canManage}
        onClose={() => setPassId(undefined)}
        onAction={(action, detail) => openAction(action, detail, detail)}
        extra={(pass) => <PassRenewalBlock key={pass.id} pass={pass} canManage={isManager} moduleOn={moduleOn} />}
      />
      <PassActionSheets form={actionForm} />
      <GrantPassSheet form={grantForm} />
      <CrudActionSheet
        open={!!menuRow}
        title={joinWithDots(menuRow?.customer?.fullname, menuRow?.product?.product_name)}
        actions={menuRow ? rowActions(menuRow) : []}
        onClose={() => setMenuRow(undefined)}
      />
    </DashboardFrame>
  );
}
