import { memo, useDeferredValue, useMemo, useState } from 'react';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { PressBox } from '@/kit/PressBox';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useCreateMarketingTemplateFromCampaignMutation, useMarketingCampaignsQuery } from '../../api';
import { columnStyle, Note, SmallButton, TitleLine } from '../../CardContent';
import type { MarketingCampaign } from '../../records';
import { useMarketingPage } from '../marketingPage';
import { SectionRows } from '../SectionRows';
import { Status } from '../Status';
import { useExport } from '../useExport';
import { useWriteWithToast } from '../useWriteWithToast';
import { CampaignFigures } from './CampaignFigures';
import { CAMPAIGN_COLUMNS, CAMPAIGN_STATUS_OPTIONS, campaignLine, channelsOf, filterCampaigns, moneyText } from './campaignRules';

const STATUS_FILTER = [{ value: 'all', label: 'All Statuses' }, ...CAMPAIGN_STATUS_OPTIONS];

export function CampaignsSection() {
  const query = useMarketingCampaignsQuery();
  const exportCampaigns = useExport('campaigns', CAMPAIGN_COLUMNS);
  const [searchText, setSearchText] = useState('');
  const [status, setStatus] = useState('all');
  const search = useDeferredValue(searchText);
  const foundCampaigns = useMemo(() => filterCampaigns(query.data ?? [], search, status), [query.data, search, status]);

  return (
    <SectionCard title="Live Campaigns" subtitle="Your outbound campaigns and tracked-link performance.">
      <CrudTextField label="Search Campaigns" placeholder="Search campaigns…" value={searchText} onChangeText={setSearchText} />
      <CrudSelectField label="Filter Status" options={STATUS_FILTER} value={status} onChange={setStatus} />
      <Wrap>
        <SmallButton icon="share-2" label="Share CSV" disabled={query.isPending} onPress={() => exportCampaigns(query.data)} />
      </Wrap>
      <SectionRows
        query={query}
        errorTitle="Unable to load marketing campaigns"
        empty={
          query.data?.length
            ? 'No matching campaigns. Try a different search term or status filter.'
            : 'No campaigns yet. Create your first outbound campaign to start tracking links.'
        }
      >
        {foundCampaigns.map((campaign) => (
          <CampaignCard key={campaign.id} campaign={campaign} />
        ))}
      </SectionRows>
    </SectionCard>
  );
}

const CampaignCard = memo(({ campaign }: { campaign: MarketingCampaign }) => {
  const { openSheet } = useMarketingPage();
  const { color } = useUi();
  const { saveWithToast, busy } = useWriteWithToast();
  const createTemplate = useCreateMarketingTemplateFromCampaignMutation();
  const { id, name, notes, budget } = campaign;
  const title = name || 'Untitled campaign';
  const showDetail = () => openSheet('campaignDetail', campaign);
  const saveTemplate = () => saveWithToast(() => createTemplate({ campaignId: id }), 'Template saved', 'Unable to save template');

  return (
    <Inset style={columnStyle}>
      <PressBox onPress={showDetail} accessibilityLabel={title} style={{ gap: 2 }}>
        <TitleLine title={title}>
          <Status record={campaign} />
          <Icon name="chevron-right" size={18} color={color.muted} />
        </TitleLine>
        <Note>{campaignLine(campaign)}</Note>
        <Note lines={3}>{notes}</Note>
      </PressBox>
      <Wrap>
        {channelsOf(campaign)?.map((channel) => (
          <StatusChip key={channel} label={channel} tone="info" />
        ))}
        {num(budget?.daily_amount) !== 0 && <StatusChip label={`${moneyText(budget?.daily_amount, budget?.currency)}/day`} />}
      </Wrap>
      <CampaignFigures campaign={campaign} withSpend />
      <Wrap>
        <SmallButton variant="soft" label="Create Link" onPress={() => openSheet('createLink', { campaign })} />
        <SmallButton label="AI Copy" onPress={() => openSheet('copy', campaign)} />
        <SmallButton label="Save Template" loading={busy} onPress={saveTemplate} />
        <SmallButton label="More…" onPress={showDetail} />
      </Wrap>
    </Inset>
  );
});
