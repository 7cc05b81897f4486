/*
 * Turns the result of the credit rules into a coloured panel at the checkout. The caller works out
 * the option and the account beforehand; this component picks a headline, lists the amounts behind
 * it and sets the tone. It keeps no state and sends nothing, so a new total shows up only through
 * new props.
 */
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { pillColors } from '@/kit/tones';
import { commaMoney } from '@/lib/numbers/money';
import { useTranslate } from '@/pos/language/useTranslate';
import { type CreditAccount, type CreditOption, termsLabel } from './creditRules';

type Props = { option?: CreditOption | null; account?: CreditAccount | null; total?: number; currency?: string | null };

/** A note below the payment methods. It shows the customer's credit terms, or why the customer cannot buy on account. */
export function CreditCheckoutNote({ option, account, total = 0, currency }: Props) {
  const ui = useUi();
  const t = useTranslate();
  // With neither an offer nor a note, as in a shop that does not support credit, there is nothing
  // to explain.
  if (!account || !(option?.show || option?.note)) return null;

  const money = (amount: unknown) => commaMoney(amount, currency || 'Rp');
  // All four texts are built on each render and the note picks one. A null note means that nothing
  // stands in the way, so it falls back to `terms`.
  const headline = {
    blocked: t('Credit is blocked for this customer.'),
    overdue: `${t('Credit unavailable: an invoice is overdue by')} ${account.overdue_days} ${t('days')}. ${t('Collect payment first.')}`,
    over_limit: `${t('Over the credit limit by')} ${money(option.shortBy)}. ${t('Choose another payment method or ask the owner to raise the limit.')}`,
    terms: `${t('On account')}: ${termsLabel(account.terms_days, t)}`,
  }[option.note ?? 'terms'];
  const figures = [
    `${t('Available credit')}: ${money(option.available)}`,
    Number(account.balance) > 0 && `${t('Owes')}: ${money(account.balance)}`,
    total > 0 && `${t('This order')}: ${money(total)}`,
  ];
  const { bg, fg } = pillColors(ui, option.note ? 'danger' : 'info');

  return (
    <View style={[styles.panel, { backgroundColor: bg, borderRadius: ui.radius.inner }]}>
      <Txt v="smallBold" color={fg}>
        {headline}
      </Txt>
      {option.show && (
        <Txt v="small" color={ui.color.text}>
          {figures.filter(Boolean).join(' · ')}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: 4, marginTop: 8, padding: 12 } });
