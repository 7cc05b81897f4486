/*
 * Runs the sellers page: a searchable list with adding, editing and deleting, plus two approval
 * queues for the owner. The typed text is debounced before it reaches the list query, and the
 * balances and shop defaults are read separately and handed to the rows. One form and one row menu
 * serve the whole list. The list, form and menu hooks run on every tab, and the tab decides just
 * what is drawn, so the search text survives a visit to a queue.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/marketplace/sellerDocuments';
import '@/texts/marketplace/sellers';
import { SELLERS, sellerRecord, useDeleteSellerMutation, useSellerBalances, useSellersQuery } from './api';
import { useDocumentCountQuery } from './documents/api';
import { DocumentQueue } from './documents/DocumentQueue';
import { usePendingCountQuery } from './moderation/api';
import { ModerationQueue } from './moderation/ModerationQueue';
import type { SellerRecord } from './records';
import { SellerForm } from './SellerForm';
import { SellerRow } from './SellerRow';
import { useContactActions } from './useContactActions';
import { useSellerShopType, useShopDefaults } from './useSellerTerms';

type Tab = 'sellers' | 'moderation' | 'documents';

/** The sellers of the marketplace. The owner also sees their documents, and the products that wait for approval. */
export function SellersScreen() {
  const t = useT();
  const cache = useQueryClient();
  const router = useRouter();
  const isOwner = useIsOwner();
  const [chosenTab, setChosenTab] = useState<Tab>('sellers');
  // Derived on each render instead of stored, so a user who is not the owner sees the sellers
  // whatever `chosenTab` holds. If the role changes while a queue is visible, the page falls back
  // at once.
  const tab = isOwner ? chosenTab : 'sellers';
  const [searchText, setSearchText] = useState('');
  // The search field shows `searchText` immediately, and the list uses this delayed copy. Passing
  // `searchText` to the list would start a search for each typed letter.
  const search = useDebouncedValue(searchText, 300);
  const list = useGrowingList(useSellersQuery, search);
  const balances = useSellerBalances();
  const defaults = useShopDefaults();
  // Uses the same condition as `SellerForm`, which shows the meeting link in booking shops. Change
  // both together, or the form and its record may no longer agree.
  const form = useRecordForm(sellerRecord(useSellerShopType() === 'BOOKING'));

  // Serves the menu's open entry and also the row's `onEdit`, so that callback leads to the detail
  // page. The form opens from the menu's own `onEdit`.
  const openSeller = ({ id }: SellerRecord) => router.push(`/seller-detail?id=${id}`);
  // Two hooks are called inside this object, so it must be built on every render and never behind
  // a condition.
  const menu = useRowMenu<SellerRecord>({
    kind: 'seller',
    nameOf: (seller) => seller.display_name,
    first: (seller) => [{ key: 'open', icon: 'external-link', label: t('sellers.open'), onPress: () => openSeller(seller) }],
    onEdit: form.edit,
    more: useContactActions(),
    onDelete: useDeleteSellerMutation(),
    deleteTitle: t('r18.sel.deleteTitle'),
    deletedMessage: t('sellers.deleted'),
  });

  // The refresh indicator follows the seller list alone, although the refresh re-reads more. The
  // total shows a dash until a page has arrived, but a real 0 shows as 0. The empty text depends
  // on the delayed `search`, so it matches the results on the screen and not the letters just
  // typed. The form and the menu sheets sit outside the tab conditions and stay mounted when the
  // tab changes.
  return (
    <DashboardFrame
      refreshing={list.pull.refreshing}
      // Re-read not only the sellers, but also their balances, and the products and documents that wait for approval.
      onRefresh={() => cache.invalidateQueries({ queryKey: SELLERS })}
      fab={tab === 'sellers' ? <CrudFab label={t('sellers.add')} onPress={() => form.open()} /> : undefined}
    >
      {tab === 'sellers' && (
        <BentoTile
          tone="accent"
          icon="shopping-bag"
          label={t('sellers.total')}
          value={String(list.page?.total ?? '–')}
          caption={t('sellers.subtitle')}
        />
      )}
      {isOwner && <Tabs tab={tab} onChange={setChosenTab} />}
      {tab === 'moderation' && <ModerationQueue />}
      {tab === 'documents' && <DocumentQueue />}
      {tab === 'sellers' && (
        <>
          <BentoSearch value={searchText} onChangeText={setSearchText} placeholder={t('sellers.search')} />
          <CrudListState
            {...list.state}
            errorTitle={t('sellers.loadFailed')}
            emptyIcon="shopping-bag"
            emptyTitle={t('sellers.emptyTitle')}
            emptyDescription={t(search ? 'sellers.emptyDescription' : 'sellers.emptyHint')}
          >
            <BentoRows
              rows={list.rows}
              Row={SellerRow}
              balances={balances}
              defaults={defaults}
              onEdit={openSeller}
              onMenu={menu.open}
            />
          </CrudListState>
          {list.button}
        </>
      )}

      <SellerForm form={form} customers={list.page?.customers} optionsQuery={list.optionsQuery} />
      {menu.sheets}
    </DashboardFrame>
  );
}

/**
 * A component of its own because it calls the count queries. It is rendered for the owner alone,
 * so other users do not start those queries from here.
 */
function Tabs({ tab, onChange }: { tab: Tab; onChange: (tab: Tab) => void }) {
  const t = useT();
  // A count of 3 gives `{ count: 3, tone: 'warning' }`. Zero or a count that has not loaded gives
  // an empty object, so the tab has no badge.
  const waitingCount = (count?: number) => (count ? ({ count, tone: 'warning' } as const) : {});
  // The count hooks are called inside the options. Leaving out one of these tabs under a condition
  // would change the order of hooks between renders, which React does not allow.
  return (
    <ChipTabs
      scroll
      options={[
        { key: 'sellers', label: t('sellers.tab.sellers') },
        { key: 'moderation', label: t('sellers.tab.moderation'), ...waitingCount(usePendingCountQuery().data) },
        { key: 'documents', label: t('r18.queue.tab'), ...waitingCount(useDocumentCountQuery().data) },
      ]}
      value={tab}
      onChange={onChange}
    />
  );
}
