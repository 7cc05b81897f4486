/*
 * Draws one pass in the list, with its customer, plan, dates and credits. Pressing the row hands
 * the pass to onOpen, and a long press or the menu button hands it to onMenu.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useShopWords } from '@/core/shop/shopWords';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import type { CustomerPass, PassStatus } from './api';
import { passActionsFor } from './passRules';
import { PASS_STATUS_TONE, passCreditsLine, passCustomerName, passDateLine, passHolderName, passStatusLabel } from './passTexts';

/**
 * Colours the icon at the start of the row; the chip at the end takes its tone from
 * PASS_STATUS_TONE. A status that is not listed, such as FROZEN, gives undefined.
 */
const STATUS_TONES: Partial<Record<PassStatus, 'success' | 'warning' | 'danger'>> = {
  ACTIVE: 'success',
  PAST_DUE: 'warning',
  CANCELED: 'danger',
};

type Props = {
  row: CustomerPass;
  canManage: boolean;
  onOpen: (row: CustomerPass) => void;
  onMenu: (row: CustomerPass) => void;
};

export function PassRow({ row, canManage, onOpen, onMenu }: Props) {
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const name = passCustomerName(row);
  // The holder is named only if holder_label is set, so a customer's name is not repeated for
  // their own pass.
  const plan = joinWithDots(row.product?.product_name, row.holder_label && `${shopWords.holder}: ${passHolderName(row, locale)}`);
  // Undefined turns off the long press and the menu button together, so a menu without actions
  // cannot open from here.
  const openMenu = canManage && passActionsFor(row).length > 0 ? () => onMenu(row) : undefined;
  return (
    <BentoRow
      leading={<BentoIconChip icon="credit-card" tone={STATUS_TONES[row.status]} />}
      title={name}
      wrap
      lines={[plan, passDateLine(row, locale), passCreditsLine(row, locale)]}
      onPress={() => onOpen(row)}
      onLongPress={openMenu}
      trailing={
        <View style={styles.end}>
          <StatusChip label={passStatusLabel(row.status, locale)} tone={PASS_STATUS_TONE[row.status]} />
          {openMenu && <CrudRowMenuButton of={name} onPress={openMenu} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ end: { alignItems: 'flex-end', gap: 2 } });
