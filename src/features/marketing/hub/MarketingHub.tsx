import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import type { GlyphName } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoCell, BentoGrid, BentoTile, type BentoTone, useBentoPalette } from '@/ui/bento/BentoTile';
import '@/texts/marketing/marketingHub';
import { useMarketingAutomationsQuery } from '../api';
import { useWaBroadcastsQuery } from '../broadcasts/api';
import { MoreTools } from './MoreTools';

type Props = {
  /** A number as text, or a dash if the number is unknown. */
  activeCampaigns: string;
  /** A number as text, or a dash if the number is unknown. */
  totalClicks: string;
  /** Undefined while the campaigns load. Null if they could not be loaded. */
  campaignCount: number | null | undefined;
  /** Undefined while the posts load. Null if they could not be loaded. */
  scheduledCount: number | null | undefined;
  dueToday: number;
  overdue: number;
} & Record<'onCreateContent' | 'onNewCampaign' | 'onPromoteOffer' | 'onWaLink' | 'onAbTest', () => void>;

/** The top of the promotion page. */
export function MarketingHub({ campaignCount, scheduledCount, dueToday, overdue, ...props }: Props) {
  const t = useT();
  const { color } = useUi();
  const heroColors = useBentoPalette('accent');
  const router = useRouter();
  const openCalendar = () => router.push('/marketing-calendar');
  const waitingText = useWaitingText();
  const planned = scheduledCount ? `${scheduledCount} ${t('marketingHub.scheduled')}` : t('marketingHub.calendarNone');

  return (
    <BentoGrid>
      <BentoCell span={2}>
        <BentoTile tone="accent" icon="star" label={t('marketingHub.eyebrow')}>
          <Txt v="title" color={heroColors.fg}>
            {t('marketingHub.headline')}
          </Txt>
          <Txt v="small" color={heroColors.muted}>
            {t('marketingHub.sub')}
          </Txt>
          <Button
            block
            variant="surface"
            icon="zap"
            label={t('marketingHub.studio')}
            onPress={props.onCreateContent}
            style={styles.studio}
          />
          <Tap accessibilityRole="button" onPress={props.onNewCampaign} style={styles.link}>
            <Txt v="smallBold" color={heroColors.fg} style={styles.linkText}>
              {t('marketingHub.newCampaign')}
            </Txt>
          </Tap>
        </BentoTile>
      </BentoCell>
      <BentoCell>
        <BentoTile tone="soft" label={t('marketingHub.activeCampaigns')} value={props.activeCampaigns} />
      </BentoCell>
      <BentoCell>
        <BentoTile label={t('marketingHub.clicks')} value={props.totalClicks} />
      </BentoCell>
      {overdue + dueToday > 0 && (
        <BentoCell span={2}>
          <BentoTile tone="warning" icon="clock" label={t('marketingHub.waiting')} onPress={openCalendar}>
            <Txt v="bodyBold" color={color.warning}>
              {joinWithDots(
                overdue && `${overdue} ${t('marketingHub.overdue')}`,
                dueToday && `${dueToday} ${t('marketingHub.dueToday')}`,
              )}
            </Txt>
          </BentoTile>
        </BentoCell>
      )}
      <HubTile
        icon="calendar"
        label={t('marketingHub.calendar')}
        status={scheduledCount == null ? waitingText(scheduledCount === null) : planned}
        onPress={openCalendar}
      />
      <HubTile
        icon="clock"
        label={t('marketingHub.history')}
        status={campaignCount == null ? waitingText(campaignCount === null) : `${campaignCount} ${t('marketingHub.campaigns')}`}
        onPress={() => router.push('/marketing-history')}
      />
      <AutomationsTile onPress={() => router.push('/marketing-automations')} />
      <BroadcastsTile onPress={() => router.push('/whatsapp-broadcasts')} />
      <HubTile
        icon="qr-code-2"
        label={t('marketingHub.shopLinks')}
        status={t('marketingHub.shopLinksHint')}
        onPress={() => router.push('/shop-links')}
      />
      <HubTile icon="thermometer" label={t('marketingHub.abTest')} status={t('marketingHub.abHint')} onPress={props.onAbTest} />
      <BentoCell span={2}>
        <MoreTools onPromoteOffer={props.onPromoteOffer} onWaLink={props.onWaLink} />
      </BentoCell>
    </BentoGrid>
  );
}

type TileProps = { icon: GlyphName; label: string; status: string; tone?: BentoTone; onPress: () => void };

const HubTile = ({ status, ...tile }: TileProps) => (
  <BentoCell>
    <BentoTile {...tile}>
      <Txt v="smallBold" numberOfLines={2}>
        {status}
      </Txt>
    </BentoTile>
  </BentoCell>
);

/** Returns a function for the text that replaces a number until the number has loaded. */
function useWaitingText() {
  const t = useT();
  return (hasFailed: boolean) => (hasFailed ? t('marketingHub.unread') : '...');
}

/** The count includes automations of disabled modules. */
function AutomationsTile({ onPress }: Pick<TileProps, 'onPress'>) {
  const t = useT();
  const waitingText = useWaitingText();
  const { data, isError } = useMarketingAutomationsQuery();
  const count = data && `${data.filter(({ enabled }) => isOn(enabled)).length}/${data.length} ${t('marketingHub.on')}`;
  return <HubTile icon="zap" label={t('marketingHub.automations')} status={count ?? waitingText(isError)} onPress={onPress} />;
}

function BroadcastsTile({ onPress }: Pick<TileProps, 'onPress'>) {
  const t = useT();
  const waitingText = useWaitingText();
  const { data, isError } = useWaBroadcastsQuery({ page: 1, limit: 5 });
  const rows = data?.rows ?? [];
  const sent = rows.filter(({ status }) => /^(sent|completed)$/i.test(status ?? '')).length;
  const count = rows.length > 0 ? `${sent}/${rows.length} ${t('marketingHub.broadcastsSent')}` : t('marketingHub.broadcastsNone');
  const status = data ? count : waitingText(isError);
  return <HubTile icon="volume-2" label={t('marketingHub.broadcasts')} status={status} onPress={onPress} />;
}

const styles = StyleSheet.create({
  studio: { marginTop: 10 },
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center', marginBottom: -8 },
  linkText: { textDecorationLine: 'underline' },
});
