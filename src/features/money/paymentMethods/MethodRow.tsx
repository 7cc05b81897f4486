import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { unbroken } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/common';
import '@/texts/customers/passPayments';
import '@/texts/money/paymentMethods';
import { isSystemMethod, type PaymentMethod } from './records';

type Props = MenuRowProps<PaymentMethod> & { isSwitching: boolean; onToggle: (method: PaymentMethod) => void };

export function MethodRow({ isSwitching, onToggle, ...props }: Props) {
  const t = useT();
  const { payment_name, provider_code: provider, is_active, fee, payment_account: account } = props.row;
  if (isSystemMethod(props.row))
    return (
      <BentoRow
        leading={<BentoIconChip icon="credit-card" />}
        title={payment_name}
        lines={[
          <Txt key="why" v="small">
            {t('m1.rd.systemMethod')}
          </Txt>,
        ]}
      />
    );

  const manualDetails = account.account_no
    ? joinWithDots(account.account_no, account.account_name)
    : t('paymentMethods.manualPayment');
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon={provider ? 'credit-card' : 'briefcase'} tone={is_active ? 'soft' : 'warning'} />}
      title={payment_name}
      lines={[
        provider ? t('paymentMethods.providerSummary', { provider }) : manualDetails,
        <View key="state" style={styles.state}>
          <ActiveChip active={is_active} />
          <Txt v="small">{unbroken(t('paymentMethods.feeSummary', { fee }))}</Txt>
        </View>,
      ]}
      badge={
        <RowSwitch
          label={`${t(is_active ? 'paymentMethods.deactivate' : 'paymentMethods.activate')} ${payment_name}`}
          value={is_active}
          disabled={isSwitching}
          onValueChange={() => onToggle(props.row)}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2, marginTop: 2 },
});
