/*
 * Shows the contents of one cart in a dialog: its lines with quantities, its last activity and its
 * total. The caller owns the selection, and the sheet is open exactly while it is given a cart.
 * Names, quantities and times come from the helpers in `cartFigures`, so they follow the same
 * rules as the list.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatRupiah } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/carts';
import type { StorefrontCart } from './api';
import { getCartCustomerName, lastActivity, lineName, lineQty, resolveCartItems } from './cartFigures';

export function CartSheet({ cart, onClose }: { cart?: StorefrontCart; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  // The dialog stays mounted while closed, so the lines and the title both need a value without a
  // cart.
  const lines = cart ? resolveCartItems(cart) : [];
  const title = cart ? getCartCustomerName(cart, locale) : t('carts.detailTitle');
  // Lines carry no id, so their position serves as the key. The total is the one stored with the
  // cart, not a sum, since the line type has no price.
  return (
    <CrudModal open={!!cart} title={title} cancelLabel={t('carts.close')} onClose={onClose}>
      {cart && (
        <FormTile title={t('carts.contents')} hint={`#${cart.id} · ${t('carts.lastActivity')} ${lastActivity(cart, locale)}`}>
          {lines.map((line, index) => (
            <View key={index} style={styles.line}>
              <Txt numberOfLines={2} style={styles.name}>
                {lineName(line) || t('carts.product')}
              </Txt>
              <Txt v="bodyBold">{`${lineQty(line)}×`}</Txt>
            </View>
          ))}
          {lines.length === 0 && <Txt v="muted">{t('carts.noItems')}</Txt>}
          <View style={[styles.line, styles.total, { borderColor: color.divider }]}>
            <Txt v="bodyBold" style={styles.name}>
              {t('carts.total')}
            </Txt>
            <Txt v="heading">{formatRupiah(num(cart.total))}</Txt>
          </View>
        </FormTile>
      )}
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
  total: { paddingTop: 12, borderTopWidth: 1 },
});
