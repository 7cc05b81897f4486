/*
 * Shows the carts of the storefront in two groups, abandoned and active, with a tile of counts for
 * each. Loaded rows pass through the search, are split by status, and then feed both the tiles and
 * the groups, so the figures describe what is listed. Pressing a row selects its cart, which opens
 * the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatRupiah } from '@/lib/numbers/money';
import { num, sumOf } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { matching } from '@/lib/text/search';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import '@/texts/storefront/carts';
import { type StorefrontCart, useCartsQuery } from './api';
import { CartSheet } from './CartSheet';
import { getCartCustomerName, isAbandonedCart, itemCount, lastActivity, searchedTexts } from './cartFigures';

export function CartsScreen() {
  const t = useT();
  const locale = useLocale();
  // The typed search is not given to the query; it filters the loaded rows further down. Typing
  // therefore starts no new read.
  const { page, rows, state, pull, button } = useGrowingList(useCartsQuery, '');
  const [search, setSearch] = useState('');
  // Holds the cart as it was when pressed, so a later re-read of the list does not change an open
  // sheet.
  const [selectedCart, setSelectedCart] = useState<StorefrontCart>();

  // The locale matters here because the name shown for a guest cart is translated.
  const matches = matching(rows, search, (cart) => searchedTexts(cart, locale));
  const abandoned = matches.filter(isAbandonedCart);
  const active = matches.filter((cart) => !isAbandonedCart(cart));
  // The search and the counts include only loaded carts.
  const hasMore = !!page && page.total > rows.length;
  // With 25 of 60 carts loaded, a count of 25 is shown as "25+", since carts not yet loaded could
  // raise it.
  const countWithPlus = (count: number) => `${count}${hasMore ? '+' : ''}`;
  // A dash stands for "not known yet" until the first page arrives, so that loading does not look
  // like a count of 0.
  const countOf = (carts: StorefrontCart[]) => (page ? countWithPlus(carts.length) : '–');
  // Adds up the items of the active carts only, because it is the caption of their tile.
  const items = countWithPlus(sumOf(active, itemCount));

  // An empty group gives false, which React draws as nothing, so its heading disappears too.
  // `setSelectedCart` is passed directly since React keeps it the same between renders.
  const renderGroup = (title: string, carts: StorefrontCart[]) =>
    carts.length > 0 && (
      <View style={styles.group}>
        <Txt v="bodyBold" accessibilityRole="header">
          {title}
        </Txt>
        <BentoRows rows={carts} Row={CartRow} readAt={page?.readAt} onOpen={setSelectedCart} />
      </View>
    );

  // The overrides must follow the spread of `state`. While carts remain unloaded, an empty result
  // cannot mean that no cart exists: with 25 of 60 loaded and no match, the message mentions the
  // 25 loaded carts, and the search text and hint are withheld.
  return (
    <ListLayout
      pull={pull}
      summary={
        <BentoGrid>
          <BentoCell>
            <BentoTile
              tone="accent"
              icon="shopping-cart"
              label={t('carts.open')}
              value={countOf(active)}
              caption={`${items} ${t('carts.items')}`}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile
              tone={abandoned.length ? 'warning' : 'surface'}
              icon="shopping-cart"
              label={t('carts.abandoned')}
              value={countOf(abandoned)}
              caption={t('carts.abandonedCaption')}
            />
          </BentoCell>
        </BentoGrid>
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('carts.search') }}
      state={{
        ...state,
        // Once the list has loaded, show no error, because the list is re-read regularly.
        error: page ? null : state.error,
        errorTitle: t('carts.loadFailed'),
        isEmpty: matches.length === 0,
        search: hasMore ? '' : search,
        emptyIcon: 'shopping-cart',
        emptyTitle: hasMore ? t('carts.noneLoaded', { count: rows.length }) : t('carts.emptyTitle'),
        emptyDescription: hasMore ? '' : t('carts.emptyHint'),
      }}
      rows={
        <View style={styles.groups}>
          {renderGroup(t('carts.needsFollowUp'), abandoned)}
          {renderGroup(t('carts.activeCarts'), active)}
        </View>
      }
    >
      {button}
      <CartSheet cart={selectedCart} onClose={() => setSelectedCart(undefined)} />
    </ListLayout>
  );
}

/** `readAt` re-renders an unchanged cart after each read, so that texts such as "5 minutes ago" stay correct. */
type RowProps = { row: StorefrontCart; readAt?: number; onOpen: (cart: StorefrontCart) => void };

/**
 * The time of the read serves as "now" for the last activity, so the rows of one read are measured
 * from the same moment. Without it the current time is used.
 */
function CartRow({ row, readAt, onOpen }: RowProps) {
  const t = useT();
  const locale = useLocale();
  // The same test that chose the group also sets the icon, the label and the colour, so a row
  // cannot contradict its heading.
  const abandoned = isAbandonedCart(row);
  return (
    <BentoRow
      leading={<BentoIconChip icon="shopping-cart" tone={abandoned ? 'warning' : 'soft'} />}
      title={getCartCustomerName(row, locale)}
      lines={[joinWithDots(`#${row.id}`, `${itemCount(row)} ${t('carts.items')}`, lastActivity(row, locale, readAt))]}
      wrap
      trailing={
        <View style={styles.figures}>
          <Txt v="bodyBold">{formatRupiah(num(row.total))}</Txt>
          <StatusChip label={t(abandoned ? 'carts.abandoned' : 'carts.active')} tone={abandoned ? 'warning' : 'success'} />
        </View>
      }
      onPress={() => onOpen(row)}
    />
  );
}

const styles = StyleSheet.create({
  groups: { gap: 16 },
  group: { gap: 8 },
  figures: { alignItems: 'flex-end', gap: 4 },
});
