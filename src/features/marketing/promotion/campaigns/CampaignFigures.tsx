import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { countText } from '../../CardContent';
import type { MarketingCampaign } from '../../records';
import { moneyText } from './campaignRules';

type Props = { campaign: MarketingCampaign; withSpend?: boolean };

/** The figures wrap, so that long amounts are not cut off. */
export const CampaignFigures = ({ campaign: { metrics, budget }, withSpend }: Props) => (
  <View style={styles.row}>
    <Figure label="Links" value={countText(metrics?.total_links)} />
    <Figure label="Clicks" value={countText(metrics?.total_clicks)} />
    <Figure label="Orders" value={countText(metrics?.events?.order_created)} />
    {withSpend && <Figure label="Spend" value={moneyText(budget?.spent_amount, budget?.currency)} />}
  </View>
);

const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <Txt v="small">{label}</Txt>
    <Txt v="heading">{value}</Txt>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingVertical: 4 },
  figure: { flexGrow: 1 },
});
