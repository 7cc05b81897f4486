/*
 * Offers a campaign select together with the id it resolves to, which is undefined while nothing
 * valid is chosen.
 */
import { useState } from 'react';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useMarketingCampaignsQuery } from './api';
import { campaignName } from './records';

/** A select with the campaigns of the shop. A campaign that was deleted is no longer chosen. */
export function useCampaignField(label: string, noneLabel: string) {
  const query = useMarketingCampaignsQuery();
  const campaigns = query.data ?? [];
  const [chosenId, setChosenId] = useState('none');
  // The id is looked up in the current list instead of being taken from the state. If campaign 7
  // is chosen and a refetch no longer contains it, the select falls back to the "none" option.
  const campaignId = campaigns.find(({ id }) => String(id) === chosenId)?.id;
  const options = campaigns.map((campaign) => ({ value: String(campaign.id), label: campaignName(campaign) }));

  const campaignField = (
    <CrudSelectField
      label={label}
      options={[{ value: 'none', label: noneLabel }, ...options]}
      optionsQuery={query}
      value={campaignId ?? 'none'}
      onChange={setChosenId}
    />
  );
  return { campaignId, campaignField };
}
