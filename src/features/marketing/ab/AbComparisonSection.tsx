import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ProportionBar } from '@/ui/charts/ProportionBar';
import { Inset } from '@/ui/tiles/Inset';
import { useMarketingCampaignsQuery, useMarketingLinksQuery, useMarketingPostsQuery } from '../api';
import { columnStyle, countText, Note, TitleLine } from '../CardContent';
import { findTests } from './abTests';

export function AbComparisonSection() {
  const { color } = useUi();
  const links = useMarketingLinksQuery().data;
  const posts = useMarketingPostsQuery().data;
  const campaigns = useMarketingCampaignsQuery().data;
  const tests = useMemo(() => findTests(links ?? [], posts ?? [], campaigns ?? []), [links, posts, campaigns]);
  if (tests.length === 0) return null;

  return (
    <BentoTile
      icon="thermometer"
      label="A/B Tests"
      caption="Click-through by variant. The leader is flagged once clicks come in."
    >
      {tests.map(({ campaignId, name, totalClicks, variants }) => (
        <View key={campaignId} style={[columnStyle, styles.test]}>
          <TitleLine title={name} lines={1}>
            <Note>{`${countText(totalClicks)} total clicks`}</Note>
          </TitleLine>
          {variants.map(({ label, clicks, share, isWinner, preview }, i) => (
            <Inset key={i} style={columnStyle}>
              <View style={styles.ends}>
                <StatusChip label={`Variant ${label}${isWinner ? ' 🏆' : ''}`} tone={isWinner ? 'success' : 'neutral'} />
                <Txt v="smallBold">{`${countText(clicks)} clicks · ${share}%`}</Txt>
              </View>
              <ProportionBar percent={share} least={2} color={isWinner ? color.success : color.muted} />
              <Note lines={2}>{preview}</Note>
            </Inset>
          ))}
        </View>
      ))}
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  test: { marginTop: 8 },
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
