/*
 * Shows the settings, the performance and the overview of cross-selling on one page. The three
 * queries live here and not in the cards, so that one pull can reload them together.
 */
import { useState } from 'react';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useCrossSellOverviewQuery, useCrossSellPerformanceQuery, useCrossSellSettingsQuery } from './api';
import { CrossSellGate } from './CrossSellGate';
import { OverviewCard } from './OverviewCard';
import { PerformanceCard } from './PerformanceCard';
import { SettingsCard } from './SettingsCard';

/**
 * The content is a separate component so that its queries start only after the gate lets it
 * render.
 */
export const CrossSellScreen = () => (
  <CrossSellGate>
    <CrossSellContent />
  </CrossSellGate>
);

function CrossSellContent() {
  const [days, setDays] = useState(30);
  const [page, setPage] = useState(1);
  const settings = useCrossSellSettingsQuery();
  const performance = useCrossSellPerformanceQuery(days);
  const overview = useCrossSellOverviewQuery(page);
  const queries = [settings, performance, overview];

  // The refresh sign stays off while the settings load for the first time, even if the other
  // queries are fetching.
  return (
    <DashboardFrame
      refreshing={!settings.isLoading && queries.some(({ isFetching }) => isFetching)}
      onRefresh={() => Promise.all(queries.map(({ refetch }) => refetch()))}
    >
      <SettingsCard query={settings} />
      <PerformanceCard query={performance} days={days} onDays={setDays} />
      <OverviewCard query={overview} page={page} onPage={setPage} />
    </DashboardFrame>
  );
}
