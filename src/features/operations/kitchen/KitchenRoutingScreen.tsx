/*
 * Lets the user choose the kitchen station for each category and product. `RoutingContent` merges
 * the routing and station queries into one, so `Rules` is rendered only when both are loaded. Each
 * field saves its choice at once, without a draft or a save button. The fields show the stored
 * routing, so a new choice appears once the routing data has changed.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { SearchField } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { Loaded } from '@/ui/crud/Loaded';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { useOneTap } from '@/ui/crud/useOneTap';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/kitchen';
import {
  type KitchenRouting,
  type KitchenRoutingEntry,
  type KitchenStation,
  type RoutingTarget,
  useKitchenRoutingQuery,
  useKitchenStationsQuery,
  useSaveRoutingMutation,
} from './api';
import { KitchenGate } from './KitchenGate';
import { choiceOf, INHERIT, routeKind, ruleFor, SKIP, shownProducts, stationName } from './routing';

export const KitchenRoutingScreen = () => (
  <KitchenGate>
    <RoutingContent />
  </KitchenGate>
);

function RoutingContent() {
  const t = useT();
  const locale = useLocale();
  const stations = useKitchenStationsQuery();
  const routing = useKitchenRoutingQuery();
  // Has the shape that `Loaded` expects of a query. `data` is missing until both parts are there,
  // one pending part keeps the whole pending, and if both fail, the routing error is shown.
  const combinedQuery = {
    data: routing.data && stations.data && { routing: routing.data, stations: stations.data },
    error: routing.error ?? stations.error,
    isPending: routing.isPending || stations.isPending,
    // Reloads both parts, because either one may have caused the error.
    refetch: () => Promise.all([routing.refetch(), stations.refetch()]),
  };

  return (
    <DashboardFrame refreshing={routing.isRefetching} onRefresh={combinedQuery.refetch}>
      <SectionCard
        title={getRouteText('/kitchen-routing', locale)?.label ?? 'Kitchen Routing'}
        subtitle={t('kitchen.routing.subtitle')}
      >
        {routing.data && stations.data && (
          <Txt v="smallBold">
            {t('kitchen.routing.defaultLine', { station: stationName(stations.data, routing.data.default_station_id) })}
          </Txt>
        )}
      </SectionCard>
      <Loaded query={combinedQuery} errorTitle={t('kitchen.loadFailed')} rows={4}>
        {(data) => <Rules {...data} />}
      </Loaded>
    </DashboardFrame>
  );
}

function Rules({ routing, stations }: { routing: KitchenRouting; stations: KitchenStation[] }) {
  const t = useT();
  const saveRules = useSaveRoutingMutation();
  const oneTap = useOneTap();
  // Narrows only the products; the categories are always listed in full.
  const [search, setSearch] = useState('');

  // Without stations there is nothing to route to, so this replaces both lists. The return must
  // stay below the hooks above.
  if (stations.length === 0)
    return (
      <SectionCard title={t('kitchen.stations')}>
        <EmptyState icon="soup-kitchen" title={t('kitchen.emptyTitle')} description={t('kitchen.emptyDescription')} />
      </SectionCard>
    );

  // Station ids become strings because they share one value field with `INHERIT` and `SKIP`.
  // Stations that are switched off cannot be chosen, but `stationName` gets the full list and can
  // still look up one that an existing rule leads to.
  const options = [
    { value: INHERIT, label: t('kitchen.routing.inherit') },
    { value: SKIP, label: t('kitchen.routing.skip') },
    ...stations.filter(({ is_active }) => isOn(is_active)).map(({ id, name }) => ({ value: String(id), label: name })),
  ];
  // Builds the fields for both sections; `target` tells `ruleFor` which kind of entry the id
  // belongs to. The helper text names the station that results from the rule, which the field
  // itself does not show for an inherited choice. All fields are disabled while one save is
  // running, so rules are saved one after another.
  const ruleFields = (target: RoutingTarget, entries: KitchenRoutingEntry[], emptyText: string) =>
    entries.length === 0 ? (
      <Txt v="small">{emptyText}</Txt>
    ) : (
      entries.map((entry) => (
        <CrudSelectField
          key={entry.id}
          label={entry.name}
          options={options}
          value={choiceOf(entry)}
          helperText={t(`kitchen.routing.${routeKind(entry)}`, { station: stationName(stations, entry.resolved_station_id) })}
          disabled={oneTap.busy.length > 0}
          onChange={(choice: string) =>
            oneTap.run('rule', () => saveRules([ruleFor(target, entry.id, choice)]), t('kitchen.routing.saved'))
          }
        />
      ))
    );

  // The text for an empty product list depends on the trimmed search, so a search of spaces counts
  // as no search and gives the text about missing overrides.
  return (
    <>
      <SectionCard title={t('kitchen.routing.categories')} subtitle={t('kitchen.routing.categoriesHelp')}>
        {ruleFields('CATEGORY', routing.categories, t('kitchen.routing.noCategories'))}
      </SectionCard>
      <SectionCard title={t('kitchen.routing.products')} subtitle={t('kitchen.routing.productsHelp')}>
        <SearchField value={search} onChangeText={setSearch} placeholder={t('kitchen.routing.searchProducts')} />
        {ruleFields(
          'PRODUCT',
          shownProducts(routing.products, search),
          t(search.trim() ? 'kitchen.routing.noMatch' : 'kitchen.routing.noOverrides'),
        )}
      </SectionCard>
    </>
  );
}
