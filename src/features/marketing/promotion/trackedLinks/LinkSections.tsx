import { View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { capitalised } from '@/lib/text/capitalised';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useMarketingLinksQuery, useMarketingOverviewQuery } from '../../api';
import { columnStyle, countText, Note, SmallButton, TitleLine } from '../../CardContent';
import { linkUrl } from '../../links/linkUrls';
import { useMarketingPage } from '../marketingPage';
import { SectionRows } from '../SectionRows';
import { LinkButtons } from './LinkButtons';

export function ChannelLeadersSection() {
  const query = useMarketingOverviewQuery();
  const leaders = rowsOf(query.data?.channels).slice(0, 4);
  return (
    <SectionCard title="Channel Leaders" subtitle="Current tracked-link performance by channel.">
      <SectionRows
        query={query}
        errorTitle="Unable to load marketing overview"
        placeholder={<SkeletonRows count={3} withIcon={false} />}
        empty="No tracked channel data yet. Create a tracked link from a campaign to populate this view."
      >
        {leaders.map(({ channel, total_links, total_clicks }, i) => (
          <View key={i}>
            <TitleLine title={capitalised(channel || 'unknown')} lines={1}>
              <Txt v="smallBold">{`${countText(total_clicks)} clicks`}</Txt>
            </TitleLine>
            <Note>{`${countText(total_links)} links`}</Note>
          </View>
        ))}
      </SectionRows>
    </SectionCard>
  );
}

export function RecentLinksSection() {
  const { openSheet } = useMarketingPage();
  const query = useMarketingLinksQuery();
  return (
    <SectionCard title="Recent Tracked Links" subtitle="Latest links generated for your campaigns.">
      <SectionRows
        query={query}
        errorTitle="Unable to load marketing links"
        empty="No tracked links yet. Use “Create Link” on a campaign once you have one."
      >
        {(query.data ?? []).slice(0, 5).map((link) => (
          <Inset key={link.id} style={columnStyle}>
            <View>
              <TitleLine title={linkUrl(link)} lines={1} />
              <Note lines={2}>{link.target_url || 'No target URL'}</Note>
              <Note>{`${link.channel || 'unknown'} · ${countText(link.clicks_count)} clicks`}</Note>
            </View>
            <LinkButtons link={link}>
              <SmallButton label="Edit" onPress={() => openSheet('editLink', link)} />
              <SmallButton variant="danger" label="Delete" onPress={() => openSheet('deleteLink', link)} />
            </LinkButtons>
          </Inset>
        ))}
      </SectionRows>
    </SectionCard>
  );
}
