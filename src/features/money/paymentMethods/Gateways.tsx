import { Pressable } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { WEB_POS_ADDRESS } from '@/lib/links/addresses';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { GroupLabel } from '@/ui/tiles/RowTile';
import '@/texts/money/paymentMethods';
import { midtransRecord, stripeRecord } from './api';
import { mainAccount } from './gatewayForms';
import { MidtransForm } from './MidtransForm';
import type { GatewayAccount, PaymentSetup } from './records';
import { StripeForm } from './StripeForm';

const openPos = () => openLink(WEB_POS_ADDRESS);

export function Gateways({ setup }: { setup?: PaymentSetup }) {
  const t = useT();
  const midtransForm = useRecordForm(midtransRecord);
  const stripeForm = useRecordForm(stripeRecord);
  const midtrans = mainAccount(setup?.midtrans_accounts);
  const stripe = mainAccount(setup?.stripe_accounts);

  return (
    <>
      <GroupLabel>{t('paymentMethods.gateways')}</GroupLabel>
      <BentoList>
        <GatewayRow
          name="Midtrans"
          isLoaded={!!setup}
          account={midtrans}
          onPress={() => midtransForm.open(midtransRecord.values(midtrans))}
        />
        <GatewayRow
          name="Stripe"
          isLoaded={!!setup}
          account={stripe}
          onPress={() => stripeForm.open(stripeRecord.values(stripe))}
        />
        <BentoRow
          leading={<BentoIconChip icon="monitor" />}
          title={t('paymentMethods.openPos')}
          lines={[t('paymentMethods.openPosHint')]}
          trailing={<EndIcon name="external-link" onPress={openPos} />}
          onPress={openPos}
        />
      </BentoList>
      <MidtransForm form={midtransForm} />
      <StripeForm form={stripeForm} />
    </>
  );
}

type RowProps = { name: string; isLoaded: boolean; account?: GatewayAccount; onPress: () => void };

function GatewayRow({ name, isLoaded, account, onPress }: RowProps) {
  const t = useT();
  const statusText = account
    ? joinWithDots(t('paymentMethods.connected'), isOn(account.is_sandbox) && 'Sandbox')
    : t('paymentMethods.notConnected');
  return (
    <BentoRow
      leading={<BentoIconChip icon="credit-card" tone={account ? 'success' : 'soft'} />}
      title={name}
      lines={[isLoaded ? statusText : '–', account?.account_label]}
      trailing={isLoaded && <EndIcon name="chevron-right" onPress={onPress} />}
      // Before the accounts have loaded, the form would not show the stored account.
      onPress={isLoaded ? onPress : undefined}
    />
  );
}

/** The icon needs its own `onPress`, because the press area of the row does not include the icon. */
function EndIcon({ name, onPress }: { name: string; onPress: () => void }) {
  const { color } = useUi();
  // Screen readers skip the icon, because the row has the same `onPress`.
  return (
    <Pressable accessible={false} tabIndex={-1} hitSlop={14} onPress={onPress}>
      <Icon name={name} size={18} color={color.muted} />
    </Pressable>
  );
}
