import { useState } from 'react';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useMarketingCampaignsQuery } from './api';
import { campaignName } from './records';

/** A select with the campaigns of the shop. A campaign that was deleted is no longer chosen. */
export function useCampaignField(label: string, noneLabel: string) {
  const { data: campaigns = [], isLoadingError, refetch } = useMarketingCampaignsQuery();
  const [chosenId, setChosenId] = useState('none');
  const campaignId = campaigns.find(({ id }) => String(id) === chosenId)?.id;
  const options = campaigns.map((campaign) => ({ value: String(campaign.id), label: campaignName(campaign) }));

  const campaignField = (
    <>
      <CrudSelectField
        label={label}
        options={[{ value: 'none', label: noneLabel }, ...options]}
        value={campaignId ?? 'none'}
        onChange={setChosenId}
      />
      {isLoadingError && <RetryLine message="Unable to load marketing campaigns" onRetry={() => refetch()} />}
    </>
  );
  return { campaignId, campaignField };
}
