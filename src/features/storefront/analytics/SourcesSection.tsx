import { StyleSheet, View } from 'react-native';
import { type ThemeColors, useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import { Legend } from './Legend';
import { type ChannelShare, SOURCE_DIMS, type SourceDim, type SourcePerformance } from './records';
import { layout, type Ranking, RankingState } from './sectionPieces';
import { useFigures } from './useFigures';

const CHANNEL_COLORS: Record<string, keyof ThemeColors> = {
  campaign: 'accent',
  social: 'success',
  search: 'info',
  referral: 'warning',
};

/** Use a `Map`, because a label can be any text from a URL, and a plain object also has keys such as "constructor". */
const SPECIAL_LABELS = new Map([
  ['(direct)', 'sfAnalytics.sources.direct'],
  ['(none)', 'sfAnalytics.sources.none'],
  ['(not set)', 'sfAnalytics.sources.notSet'],
]);

type Props = Ranking<SourcePerformance> & {
  channels: ChannelShare[];
  dim: SourceDim;
  onDimChange: (dim: SourceDim) => void;
  onOpenCampaign: (id: number) => void;
};

export function SourcesSection({ channels, dim, onDimChange, onOpenCampaign, ...ranking }: Props) {
  const { t } = useFigures();
  const isLink = dim === 'link';
  const tabs = SOURCE_DIMS.map((key) => ({ key, label: t(`sfAnalytics.sources.dim.${key}`) }));
  return (
    <SectionCard title={t('sfAnalytics.sources.title')} subtitle={t('sfAnalytics.sources.subtitle')}>
      {channels.length > 0 && <ChannelMix channels={channels} />}
      <ChipTabs scroll options={tabs} value={dim} onChange={onDimChange} />
      <RankingState ranking={ranking} empty={t(isLink ? 'sfAnalytics.sources.emptyLinks' : 'sfAnalytics.sources.empty')}>
        <View>
          {ranking.rows.map((row, i) => (
            <Source key={i} row={row} isLink={isLink} onOpenCampaign={onOpenCampaign} />
          ))}
        </View>
      </RankingState>
    </SectionCard>
  );
}

function ChannelMix({ channels }: { channels: ChannelShare[] }) {
  const { t, rateText } = useFigures();
  const theme = useTheme();
  const slices = [...channels]
    .sort((a, b) => num(b.sessions) - num(a.sessions))
    .map(({ key, share }) => ({
      label: `${t(`sfAnalytics.channel.${key}`) || key || t('sfAnalytics.sources.notSet')} ${rateText(share, 0)}`,
      color: theme[CHANNEL_COLORS[key] ?? 'textMuted'],
      size: Math.max(0, num(share)) * 100,
    }));
  return (
    <View>
      <View style={[styles.mix, { backgroundColor: theme.neutralSoft }]}>
        {slices.map(({ label, color, size }) => (
          <View key={label} style={{ flexGrow: size, backgroundColor: color }} />
        ))}
      </View>
      <Legend items={slices} />
    </View>
  );
}

function Source({ row, isLink, onOpenCampaign }: { row: SourcePerformance; isLink: boolean } & Pick<Props, 'onOpenCampaign'>) {
  const { t, countText, rateText, moneyText } = useFigures();
  const { accent, textMuted, divider } = useTheme();
  const label = row.label || row.key || '(not set)';
  const specialLabel = SPECIAL_LABELS.get(label);
  const name = (isLink ? joinWithDots(row.campaign_name, row.link_slug) : specialLabel && t(specialLabel)) || label;
  const campaignId = isLink ? num(row.campaign_id) : 0;
  const style = [layout.line, styles.source, { borderColor: divider }];
  const figures = {
    sessions: countText(row.sessions),
    orders: countText(row.paid_orders),
    conversion: rateText(row.conversion_rate),
  };
  const content = (
    <>
      <View style={layout.grow}>
        <Txt v="smallBold" numberOfLines={1} color={campaignId ? accent : undefined}>
          {name}
        </Txt>
        <Txt v="tiny">{t('sfAnalytics.sources.line', figures)}</Txt>
      </View>
      <View style={styles.figures}>
        <Txt v="smallBold">{moneyText(row.revenue)}</Txt>
        <Txt v="tiny">{rateText(row.share)}</Txt>
      </View>
    </>
  );
  if (!campaignId) return <View style={style}>{content}</View>;
  return (
    <Tap
      accessibilityRole="link"
      accessibilityHint={t('sfAnalytics.sources.openCampaign')}
      onPress={() => onOpenCampaign(campaignId)}
      style={style}
    >
      {content}
      <Icon name="chevron-right" size={16} color={textMuted} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  mix: { flexDirection: 'row', height: 12, borderRadius: 6, overflow: 'hidden' },
  source: { paddingVertical: 10, borderBottomWidth: StyleSheet.hairlineWidth },
  figures: { alignItems: 'flex-end', gap: 2 },
});
