/*
 * Shows the rentals of a rental shop with totals, status filters and a list that grows on demand.
 * One query supplies rentals, products and totals; the screen filters the rentals, sorts them by
 * urgency, cuts them to the visible part and only then adds product and seller names. Menu and
 * sheets come from `useRentalActions`, and its `openMenu` is handed to the rows.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useSellerOptionsQuery } from '@/core/lookups/sellerOptions';
import { useShopType } from '@/core/shop/shopType';
import { useDay } from '@/kit/hooks/useDay';
import { num } from '@/lib/numbers/number';
import '@/texts/bookings/rentals';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { useLoadMore } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { type RentalSummary, useRentalsQuery } from './api';
import { type BoardRental, RentalRow } from './RentalRow';
import { byUrgency, RENTAL_STATUSES } from './rentalBoard';
import { useRentalActions } from './useRentalActions';

/**
 * `RentalsContent` is a separate component so that its queries start only in a rental shop. Hooks
 * cannot be called conditionally within one component.
 */
export function RentalsScreen() {
  const t = useT();
  const isRentalShop = useShopType() === 'RENTAL';
  if (isRentalShop) return <RentalsContent />;
  return (
    <DashboardFrame>
      <SectionCard title={t('rentals.title')} subtitle={t('rentals.otherShop')} />
    </DashboardFrame>
  );
}

function RentalsContent() {
  const t = useT();
  const { data, error, isLoading, isRefetching, refetch } = useRentalsQuery(useDay());
  // The defaults let the code below run before the first response and after a failed one.
  const { rows = [], products = [], summary } = data ?? {};
  // Passes true only when at least one loaded product has a seller.
  const { data: sellers } = useSellerOptionsQuery(products.some(({ seller_id }) => seller_id));
  const [status, setStatus] = useState('ALL');
  const actions = useRentalActions();

  // Serves both the list and the counts on the chips, so the two cannot disagree.
  const withStatus = (statusFilter: string) => rows.filter((rental) => statusFilter === 'ALL' || rental.status === statusFilter);
  // Sorting covers all matching rentals before the visible ones are taken, so an urgent rental is
  // not hidden behind the button.
  const { visible, button } = useLoadMore(byUrgency(withStatus(status), Date.now()), 20, [status]);
  const boardRentals = visible.map(({ rental, rank }): BoardRental => {
    // Ids can arrive as numbers or as texts, so both sides are converted: "12" matches 12. The
    // empty object allows destructuring when the product is not found.
    const { product_name, seller_id } = products.find(({ id }) => Number(id) === Number(rental.product_id)) ?? {};
    const seller = sellers?.find(({ id }) => Number(id) === Number(seller_id));
    // Without a product name, product 12 is shown as "#12", and a rental without a product id gets
    // a dash. The seller's number is shown until a display name is available.
    return {
      ...rental,
      rank,
      name: product_name || (rental.product_id ? `#${rental.product_id}` : '—'),
      seller: seller_id ? seller?.display_name || `Seller #${seller_id}` : undefined,
    };
  });

  // The totals are visible while loading and disappear if they could not be loaded. After an
  // error, `isEmpty` is true and the button for more rows is left out, even if older rows are
  // cached.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      {(isLoading || !!summary) && <SummaryTiles summary={summary} />}
      <FilterChips
        options={(['ALL', ...RENTAL_STATUSES] as const).map((key) => {
          // Counts all loaded rentals with this status, not just the visible ones.
          const count = withStatus(key).length;
          return { key, label: t(`rentals.status.${key}`), count, tone: key === 'LATE' && count ? 'danger' : undefined };
        })}
        value={status}
        onChange={setStatus}
      />
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('rentals.loadFailed')}
        onRetry={refetch}
        isEmpty={!!error || boardRentals.length === 0}
        emptyIcon="calendar"
        emptyTitle={t('rentals.emptyTitle')}
        emptyDescription={t('rentals.emptyHint')}
      >
        <BentoRows rows={boardRentals} Row={RentalRow} onMenu={actions.openMenu} />
      </CrudListState>
      {!error && button}
      {actions.sheets}
    </DashboardFrame>
  );
}

function SummaryTiles({ summary }: { summary?: RentalSummary | null }) {
  const t = useT();
  // A dash means that the totals are not known yet, which keeps them apart from a real 0.
  const count = (name: keyof RentalSummary) => (summary ? String(num(summary[name])) : '–');
  return (
    <BentoGrid>
      <BentoCell>
        <BentoTile
          icon="clock"
          tone={num(summary?.overdue) > 0 ? 'danger' : 'surface'}
          label={t('rentals.overdue')}
          value={count('overdue')}
          caption={t('rentals.followUp')}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile icon="calendar" tone="accent" label={t('rentals.dueToday')} value={count('due_today')} />
      </BentoCell>
      <BentoCell>
        <BentoTile icon="briefcase" label={t('rentals.out')} value={count('out')} />
      </BentoCell>
      <BentoCell>
        <BentoTile icon="calendar" label={t('rentals.status.RESERVED')} value={count('reserved')} />
      </BentoCell>
    </BentoGrid>
  );
}
