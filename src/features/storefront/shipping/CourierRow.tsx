/*
 * Draws one courier in the list of shipping options, with its logo or a truck, its fee, its state
 * and a switch. The row keeps no state: the switch shows `is_active` from the data and hands the
 * whole courier to `onToggle`. While the id is in `togglingIds`, the switch is disabled.
 */
import { useT } from '@/core/i18n/translate';
import { formatRupiah } from '@/lib/numbers/money';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoThumb } from '@/ui/bento/BentoList';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/storefront/shippingOptions';
import type { ShippingOption } from './api';

/**
 * The ids are compared with `includes`, which is strict, so an id held as the text "5" would not
 * disable the row with the number 5.
 */
type Props = MenuRowProps<ShippingOption> & { togglingIds: readonly unknown[]; onToggle: (courier: ShippingOption) => void };

export function CourierRow({ togglingIds, onToggle, ...props }: Props) {
  const t = useT();
  const { id, delivery_name, logo_url, is_active, fee } = props.row;
  return (
    <MenuRow
      {...props}
      leading={
        logo_url ? (
          <BentoThumb uri={logo_url} size={44} radius={14} />
        ) : (
          <BentoIconChip icon="truck" tone={is_active ? 'success' : 'soft'} />
        )
      }
      title={delivery_name}
      lines={[
        fee ? `${t('shippingOptions.fee')} ${formatRupiah(fee)}` : t('shippingOptions.free'),
        t(is_active ? 'shippingOptions.active' : 'shippingOptions.inactive'),
      ]}
      wrap
      badge={
        <RowSwitch
          label={`${t(is_active ? 'shippingOptions.deactivate' : 'shippingOptions.activate')} ${delivery_name}`}
          value={is_active}
          disabled={togglingIds.includes(id)}
          onValueChange={() => onToggle(props.row)}
        />
      }
    />
  );
}
