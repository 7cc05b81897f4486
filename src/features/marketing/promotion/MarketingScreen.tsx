/*
 * Puts the promotion page together and connects it to the URL. MarketingPage surrounds everything,
 * and the parts below it open sheets by name through openSheet, which PromotionSheets then draws.
 * A deep link can open the details of a campaign or the promoter for an offer. The hub turns query
 * results into figures and keeps unknown, failed and zero apart.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useRef } from 'react';
import { textOf } from '@/lib/net/responseBody';
import { localDate } from '@/lib/time/dates';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { AbComparisonSection } from '../ab/AbComparisonSection';
import { agendaOf } from '../agenda';
import {
  useIsPromotionRefetching,
  useMarketingCampaignsQuery,
  useMarketingOverviewQuery,
  useMarketingPostsQuery,
  useRefreshPromotion,
} from '../api';
import { countText } from '../CardContent';
import { MarketingHub } from '../hub/MarketingHub';
import { SocialAccountsSection } from './accounts/SocialAccountsSection';
import { CampaignsSection } from './campaigns/CampaignsSection';
import { TemplatesSection } from './campaigns/TemplatesSection';
import { LinkCards } from './LinkCards';
import { MarketingAnalyticsSection } from './MarketingAnalyticsSection';
import { MarketingPage, useMarketingPage } from './marketingPage';
import { PromotionSheets } from './PromotionSheets';
import { PostLogSection } from './postLog/PostLogSection';
import { ChannelLeadersSection, RecentLinksSection } from './trackedLinks/LinkSections';

/** Each section loads its own data, so that new data does not re-render the whole page. */
export const MarketingScreen = () => (
  <MarketingPage>
    <Frame>
      <Hub />
      <SocialAccountsSection />
      <MarketingAnalyticsSection />
      <AbComparisonSection />
      <CampaignsSection />
      <TemplatesSection />
      <ChannelLeadersSection />
      <RecentLinksSection />
      <PostLogSection />
      <LinkCards />
      <PromotionSheets />
    </Frame>
  </MarketingPage>
);

/**
 * A component of its own inside MarketingPage, because the URL hook below uses the page's store
 * and openSheet.
 */
function Frame({ children }: { children: ReactNode }) {
  useOpenSheetFromUrl();
  const handleRefresh = useRefreshPromotion();
  return (
    <DashboardFrame refreshing={useIsPromotionRefetching()} onRefresh={handleRefresh}>
      {children}
    </DashboardFrame>
  );
}

function useOpenSheetFromUrl() {
  const { store, openSheet } = useMarketingPage();
  const params = useLocalSearchParams();
  const [campaignId, promote, offerId] = [params.campaign, params.promote, params.offer].map(textOf);
  // Ids are numbers but the URL holds text: "12" finds campaign 12, while text that is not a
  // number becomes NaN and matches nothing. Until the campaigns have loaded, there is no match
  // either.
  const campaign = useMarketingCampaignsQuery().data?.find(({ id }) => id === Number(campaignId));
  // Do not open the sheet again when the campaigns are re-read.
  const lastOpened = useRef(0);

  useEffect(() => {
    if (!campaign || campaign.id === lastOpened.current) return;
    // Set before the check for open sheets, so a campaign that was held back by an open form does
    // not pop up later when the list is read again.
    lastOpened.current = campaign.id;
    // Do not cover a form that the user has opened while the campaigns were loading.
    const isSheetOpen = Object.values(store.getState()).some(({ open }) => open);
    if (!isSheetOpen) openSheet('campaignDetail', campaign);
  }, [campaign, store, openSheet]);

  // Needs both parameters but no loaded list, so it runs at once. Any promote value other than
  // "flash" opens the coupon tab.
  useEffect(() => {
    if (promote && offerId) openSheet('promoter', { tab: promote === 'flash' ? 'flash' : 'coupon', offerId });
  }, [promote, offerId, openSheet]);
}

function Hub() {
  const { openSheet } = useMarketingPage();
  const overview = useMarketingOverviewQuery().data;
  const campaigns = useMarketingCampaignsQuery();
  const posts = useMarketingPostsQuery();
  // The empty fallback lets the counts be calculated before the posts arrive. Those zeros are not
  // real yet, so scheduledCount is replaced below.
  const { counts } = agendaOf(posts.data ?? [], localDate());
  // Show a dash while the number is unknown, because 0 would be wrong.
  const figureText = (value: unknown) => (overview ? countText(value) : '–');
  // The two list counts have three states: null after a failed first load, undefined while
  // loading, and a number once known. scheduledCount must come after the spread of counts, or the
  // provisional 0 would win and the hub would claim that nothing is scheduled.
  return (
    <MarketingHub
      activeCampaigns={figureText(overview?.kpis?.active_campaigns)}
      totalClicks={figureText(overview?.kpis?.total_clicks)}
      campaignCount={campaigns.isLoadingError ? null : campaigns.data?.length}
      {...counts}
      scheduledCount={posts.isLoadingError ? null : posts.data && counts.scheduledCount}
      onCreateContent={() => openSheet('studio', null)}
      onNewCampaign={() => openSheet('campaignForm', {})}
      onPromoteOffer={() => openSheet('promoter', null)}
      onWaLink={() => openSheet('whatsApp', null)}
      onAbTest={() => openSheet('abTest', null)}
    />
  );
}
