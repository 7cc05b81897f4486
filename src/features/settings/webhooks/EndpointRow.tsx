/*
 * Draws one webhook endpoint in the list, with its address, health, recent results and an on/off
 * switch. The health rule supplies both the text key and the tone that colours the icon and the
 * health line. The row keeps no state: presses on the switch go to `onSwitch`, and the parent
 * reports back which ids are busy.
 */
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/settings/webhooks';
import { ALL_EVENTS, type WebhookEndpoint } from './api';
import { endpointHealth, endpointTitle } from './endpointRules';

type Props = MenuRowProps<WebhookEndpoint> & {
  /**
   * Ids whose switch is being saved. Their switches are disabled until the parent removes them.
   */
  switchingIds: readonly (string | number)[];
  testingId?: number;
  onSwitch: (endpoint: WebhookEndpoint, on: boolean) => void;
};

/**
 * The chip has fewer tones than the health rule. A neutral endpoint gets a warning chip, although
 * its health text is muted.
 */
const ICON_TONES = { danger: 'danger', warning: 'warning', neutral: 'warning', info: 'soft', success: 'soft' } as const;

export function EndpointRow({ switchingIds, testingId, onSwitch, ...props }: Props) {
  const t = useT();
  const { color } = useUi();
  const timeOf = useShopTime();
  const { id, url, events, is_active, consecutive_failures, stats, last_success_at } = props.row;
  const { key, tone } = endpointHealth(props.row);
  const title = endpointTitle(props.row);

  // ALL_EVENTS is one entry that stands for all types, so counting the array would show 1.
  const eventsText = events.includes(ALL_EVENTS) ? t('webhooks.allEvents') : t('webhooks.eventCount', { count: events.length });
  // Without `stats` the line falls back to the last success. During a test send, the testing text
  // replaces either one.
  const recentText = stats
    ? t('webhooks.stats', { ok: num(stats.succeeded_24h), failed: num(stats.failed_24h), pending: num(stats.pending) })
    : t('webhooks.lastSuccess', { when: timeOf(last_success_at) });
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="share-2" tone={ICON_TONES[tone]} />}
      title={title}
      lines={[
        url,
        <Txt key="health" v="smallBold" color={tone === 'neutral' ? color.muted : color[tone]}>
          {joinWithDots(t(key, { count: num(consecutive_failures) }), eventsText)}
        </Txt>,
        <Txt key="lately" v="small">
          {id === testingId ? t('webhooks.testing') : recentText}
        </Txt>,
      ]}
      badge={
        <RowSwitch
          label={`${t('webhooks.active')}: ${title}`}
          value={is_active}
          disabled={switchingIds.includes(id)}
          onValueChange={(on) => onSwitch(props.row, on)}
        />
      }
    />
  );
}
