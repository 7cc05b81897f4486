/*
 * Combines two independent reports on one page: a heat map over the last days, and a list of
 * members who have stayed away for a chosen number of days. Each report has its own filter, query
 * and error state, so one can fail while the other stays usable. Pulling the page down refreshes
 * both. If the check-in module is off, a note appears above the reports, which remain visible.
 */
import { useState } from 'react';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { useDay } from '@/kit/hooks/useDay';
import { rowsOf } from '@/lib/net/responseBody';
import { intOrNull } from '@/lib/numbers/number';
import { addDays } from '@/lib/time/dates';
import { openLink } from '@/platform/apps/openLink';
import { BentoIconChip, BentoNote } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudLoadMore, useGrowLimit } from '@/ui/crud/paging';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/customers/checkins';
import '@/texts/errors';
import '@/texts/customers/passTerms';
import { type InactiveMember, useCheckinHeatmapQuery, useInactiveMembersQuery } from './api';
import { BusyHours } from './BusyHours';
import { whatsappLink } from './checkinTexts';

/**
 * The role is checked in a separate component, so the queries in `Reports` do not start for
 * someone who may not see the page.
 */
export function CheckinReportsScreen() {
  const t = useT();
  return useIsOwnerOrAdmin() ? <Reports /> : <ClosedPage heading={t('m1.ck.rep.heatmap')} title={t('r18.err.ROLE_FORBIDDEN')} />;
}

/** Shows at which times the shop is busy, and which members have not come for some time. */
function Reports() {
  const t = useT();
  const locale = useLocale();
  const moduleOn = useModuleOn('checkin');
  // The day comes from the time zone of the shop, not of the device, so the period ends on the
  // shop's own date.
  const today = useDay(useShopTimezone());
  // Both starting values must be among the options of their chips, otherwise no chip would match
  // the value.
  const [days, setDays] = useState(30);
  const [threshold, setThreshold] = useState(14);
  // Both ends of the period count, hence the 1: for 7 days the range starts 6 days before today,
  // and for 30 days it starts 29 days before.
  const heatmap = useCheckinHeatmapQuery({ from: addDays(today, 1 - days), to: today });
  const { limit, more } = useGrowLimit(50, [threshold]);
  // A higher limit asks for a longer list from its beginning, not for a next page, so `members` is
  // the complete list so far and needs no joining.
  const inactive = useInactiveMembersQuery(threshold, limit);
  // While a longer list is loading, the earlier rows stay on the screen as placeholder data. With
  // 50 rows and a limit raised to 100, `members.length >= limit` is false, so `isGrowing` is what
  // keeps the button visible. If 73 rows then arrive, the button goes. A list that exactly fills
  // the limit keeps it, even if nothing follows.
  const { data: members = [], isPlaceholderData: isGrowing } = inactive;

  // The heat map uses `isLoadingError`, which is true only if the first load has failed. If a
  // later refresh fails, the data that is already there stays without an error block.
  return (
    <DashboardFrame
      refreshing={heatmap.isRefetching || inactive.isRefetching}
      onRefresh={() => Promise.all([heatmap.refetch(), inactive.refetch()])}
    >
      {!moduleOn && <BentoNote>{t('m1.ck.moduleOff')}</BentoNote>}
      <FilterChips
        value={days}
        onChange={setDays}
        options={[7, 30].map((key) => ({ key, label: t(`m1.ck.range.last${key}`) }))}
      />
      <SectionCard title={t('m1.ck.rep.heatmap')}>
        {heatmap.isPending && <SkeletonRows withIcon={false} />}
        {heatmap.data && <BusyHours data={heatmap.data} />}
        {heatmap.isLoadingError && (
          <ErrorState
            title={t('m1.ck.rep.loadFailed')}
            description={r18ErrorMessage(heatmap.error, locale)}
            onRetry={() => heatmap.refetch()}
          />
        )}
      </SectionCard>

      <SectionHead title={t('m1.ck.rep.inactive')} subtitle={t('m1.ck.rep.inactiveHint', { n: threshold })} />
      <FilterChips
        value={threshold}
        onChange={setThreshold}
        options={[7, 14, 30, 60].map((key) => ({ key, label: `${key} ${t('m1.pt.unit.DAY').toLowerCase()}` }))}
      />
      <CrudListState
        isLoading={inactive.isLoading}
        error={inactive.error}
        errorTitle={t('m1.ck.rep.loadFailed')}
        onRetry={() => inactive.refetch()}
        isEmpty={members.length === 0}
        emptyIcon="smile"
        emptyTitle={t('m1.ck.rep.noInactive')}
        emptyDescription=""
      >
        <BentoList>
          {members.map((member, i) => (
            <InactiveRow key={member.customer?.id ?? `row-${i}`} member={member} />
          ))}
        </BentoList>
      </CrudListState>
      {/* The button shows no number of remaining members, because the back end does not send this number. */}
      {(isGrowing || members.length >= limit) && <CrudLoadMore loading={isGrowing} onPress={more} />}
    </DashboardFrame>
  );
}

/**
 * Every part of the member may be missing. An empty name falls back to the id, as in "#12", and a
 * missing phone number can leave the row without a chat button.
 */
function InactiveRow({ member: { customer, days_since, passes } }: { member: InactiveMember }) {
  const t = useT();
  const name = customer?.fullname || `#${customer?.id ?? ''}`;
  // Null means that the member has never come and gets the warning tone and its own text. It must
  // stay apart from 0, which is a real number of days.
  const days = intOrNull(days_since);
  const chat = whatsappLink(customer?.phone);
  // An empty array adds nothing in `flatMap`, so passes without a product name are dropped: "A",
  // null and "B" become "A, B" with no stray comma.
  const plans = rowsOf(passes).flatMap(({ product_name }) => product_name || []);
  return (
    <BentoRow
      leading={<BentoIconChip icon="user-x" tone={days === null ? 'warning' : 'soft'} />}
      title={name}
      wrap
      lines={[days === null ? t('m1.ck.rep.never') : t('m1.ck.rep.daysSince', { n: days }), plans.join(', ')]}
      trailing={
        chat && (
          <Button
            size="sm"
            variant="soft"
            icon="message-circle"
            label={t('m1.ck.rep.whatsapp')}
            accessibilityLabel={`${t('m1.ck.rep.whatsapp')}: ${name}`}
            onPress={() => openLink(chat)}
          />
        )
      }
    />
  );
}
