/*
 * Shows how tracked links perform: attributed revenue at the top, then clicks by channel,
 * conversions and top campaigns. Two queries feed analyticsOf, which returns the revenue and three
 * lists that are ready to draw. Only the overview query decides between the placeholder, the retry
 * line and the empty note; the campaigns query just adds data when it arrives.
 */
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { capitalised } from '@/lib/text/capitalised';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ProportionBar } from '@/ui/charts/ProportionBar';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { useMarketingCampaignsQuery, useMarketingOverviewQuery } from '../api';
import { countText, Note } from '../CardContent';
import { analyticsOf } from './analytics';

export function MarketingAnalyticsSection() {
  // A failed first load leaves data undefined and isPending false. The retry line then appears
  // without the note about missing performance data, because that note also requires
  // overview.data.
  const overview = useMarketingOverviewQuery();
  const allCampaigns = useMarketingCampaignsQuery().data;
  // The fallback to an empty list is inside the callback on purpose. As a dependency, a new [] on
  // each render would make the memo recalculate every time while the campaigns are missing.
  const { revenue, channels, events, campaigns } = useMemo(
    () => analyticsOf(overview.data, allCampaigns ?? []),
    [overview.data, allCampaigns],
  );
  // One entry in any list is enough to show the groups, and an empty group hides itself. With 0
  // channels, 2 events and 0 campaigns the sum is 2, so only Conversions is drawn.
  const hasData = channels.length + events.length + campaigns.length > 0;

  return (
    <BentoTile
      icon="trending-up"
      label="Performance Analytics"
      value={revenue > 0 ? formatIdr(revenue) : null}
      caption={revenue > 0 ? 'Attributed revenue' : 'Click and conversion trends from your tracked links.'}
    >
      {overview.isLoadingError && <RetryLine message="Unable to load marketing overview" onRetry={() => overview.refetch()} />}
      {overview.isPending ? (
        <Placeholder />
      ) : hasData ? (
        <FadeInContent>
          <Group title="Clicks by channel">
            {channels.map(({ name, clicks, links, percent }, i) => (
              <Line
                key={i}
                name={name.replace(/\S+/g, capitalised)}
                figure={`${countText(clicks)} clicks · ${countText(links)} links`}
                bar={percent}
              />
            ))}
          </Group>
          <Group title="Conversions">
            {events.map(({ name, total, percent }, i) => (
              <Line key={i} name={name} figure={`${countText(total)} · ${percent}%`} />
            ))}
          </Group>
          <Group title="Top campaigns by clicks">
            {campaigns.map(({ name, clicks, percent }, i) => (
              <Line key={i} name={name} figure={countText(clicks)} bar={percent} />
            ))}
          </Group>
        </FadeInContent>
      ) : (
        overview.data && (
          <Note>No performance data yet. Create tracked links and share them to start collecting clicks and conversions.</Note>
        )
      )}
    </BentoTile>
  );
}

/**
 * The length check works because each caller passes a single mapped array as children. With a
 * second child beside the array, children would hold two items, and the title would appear even
 * above an empty list.
 */
const Group = ({ title, children }: { title: string; children: ReactNode[] }) =>
  children.length > 0 && (
    <View style={styles.group}>
      <Txt v="bodyBold" accessibilityRole="header">
        {title}
      </Txt>
      {children}
    </View>
  );

/**
 * The check is against undefined, not for a truthy value, so a bar of 0 percent is still drawn.
 * The conversion lines pass no bar and put the percentage in the figure instead.
 */
const Line = ({ name, figure, bar }: { name: string; figure: string; bar?: number }) => (
  <View style={styles.line}>
    <View style={styles.ends}>
      <Txt v="small" numberOfLines={1} style={styles.name}>
        {name}
      </Txt>
      <Txt v="smallBold">{figure}</Txt>
    </View>
    {bar !== undefined && <ProportionBar percent={bar} least={4} />}
  </View>
);

/**
 * Uses the same group, line and ends styles as the loaded content, so the spacing stays alike when
 * the data replaces it.
 */
const Placeholder = () => (
  <View style={styles.group}>
    <Skeleton width="40%" height={14} />
    {[0, 1, 2].map((row) => (
      <View key={row} style={styles.line}>
        <View style={styles.ends}>
          <Skeleton width="30%" height={12} />
          <Skeleton width="34%" height={12} />
        </View>
        <Skeleton height={8} radius={4} />
      </View>
    ))}
  </View>
);

/**
 * The name may shrink and is cut to one line, which keeps the figure at the right edge readable
 * beside a long name.
 */
const styles = StyleSheet.create({
  group: { gap: 10, marginTop: 12 },
  line: { gap: 6 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  name: { flexShrink: 1 },
});
