import { View } from 'react-native';
import { Tile, tileRow } from '@/ui/tiles/ValueTile';
import { counted } from '../../pieces';
import type { MarketingCampaign } from '../../records';
import { moneyText } from './campaignRules';

export const CampaignFigures = ({
  campaign: { metrics, budget },
  withSpend,
}: {
  campaign: MarketingCampaign;
  withSpend?: boolean;
}) => (
  <View style={tileRow}>
    <Tile label="Links" value={counted(metrics?.total_links)} />
    <Tile label="Clicks" value={counted(metrics?.total_clicks)} />
    <Tile label="Orders" value={counted(metrics?.events?.order_created)} />
    {withSpend && <Tile label="Spend" value={moneyText(budget?.spent_amount, budget?.currency)} />}
  </View>
);
