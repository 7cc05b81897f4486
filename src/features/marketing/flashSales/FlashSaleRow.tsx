import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/marketing/flashSales';
import { periodOf, phaseOf, remainingLabel, timeLeft } from './phase';
import { type FlashSale, isPresent, itemsOf } from './records';

const PHASE_TEXTS = { upcoming: 'flashSales.tabUpcoming', ended: 'flashSales.tabEnded', off: 'flashSales.off' };

type Props = MenuRowProps<FlashSale> & {
  now: number;
  /** The id of the sale that is highlighted because it ends soon. */
  soonId: number | undefined;
  busy: readonly (string | number)[];
  onSwitch: (sale: FlashSale, on: boolean) => void;
};

export function FlashSaleRow({ now, soonId, busy, onSwitch, ...props }: Props) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { row } = props;
  const phase = phaseOf(row, now);
  const remaining = timeLeft(row, now);
  const isSoon = row.id === soonId;
  const state =
    phase === 'active' ? remaining && `${remainingLabel(remaining, locale)} ${t('flashSales.left')}` : t(PHASE_TEXTS[phase]);
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="zap" tone={isSoon ? 'warning' : phase === 'active' ? 'success' : 'soft'} />}
      title={row.flash_sale_name || t('flashSales.unnamed')}
      lines={[
        periodOf(row, locale) || t('flashSales.noDates'),
        <Txt key="state" v="small" numberOfLines={1} color={isSoon ? color.warning : color.muted}>
          {joinWithDots(`${itemsOf(row).filter(isPresent).length} ${t('flashSales.products')}`, state)}
        </Txt>,
      ]}
      badge={
        <RowSwitch
          label={t('flashSales.switchLabel')}
          value={isOn(row.is_active)}
          disabled={busy.includes(row.id)}
          onValueChange={(on) => onSwitch(row, on)}
        />
      }
    />
  );
}
