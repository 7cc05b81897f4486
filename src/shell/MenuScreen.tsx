/*
 * Builds the menu page from the groups that `shownGroups` returns for the current user, shop,
 * language and query. The result picks one of three bodies: a message if no group is left, a flat
 * list of pages while the query has text, or else a grid of group cards. A card stores just the
 * key of its group, and the sheet gets that group from the current list on each render. A tap on a
 * page row clears the query or closes the sheet, and then the page opens.
 */
import { useRouter } from 'expo-router';
import { startTransition, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { usePick } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useShopIdentity } from '@/core/shop/identity';
import { useTheme } from '@/core/theme/themeColors';
import { useTransferAccess } from '@/features/stock/transfers/access';
import { IconWell } from '@/kit/Badges';
import { useKept } from '@/kit/hooks/useKept';
import { SearchField } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';
import { STOREFRONT_HOST } from '@/lib/links/addresses';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ShopMark } from '@/ui/frame/ShopMark';
import { Illustration } from '@/ui/illustrations/Illustration';
import { Sheet } from '@/ui/sheet/Sheet';
import { MenuRows } from './MenuRows';
import { type ShownGroup, shownGroups } from './menuVisibility';

const TEXTS = {
  search: { en: 'Search any page or setting', id: 'Cari halaman atau pengaturan' },
  noMatch: { en: 'Nothing matches that search.', id: 'Tidak ada yang cocok dengan pencarian itu.' },
  pages: { en: 'pages', id: 'halaman' },
  reports: { en: 'Reports', id: 'Laporan' },
  reportsHint: { en: 'Sales, profit, stock and more', id: 'Penjualan, laba, stok, dan lainnya' },
};

/**
 * `as const` keeps the addresses, tones and icon names as literal types instead of plain `string`.
 * Fields other than `href` and `label` are spread onto `BentoTile`, so a new field here also
 * becomes a prop of the tile.
 */
const SHORTCUTS = [
  { href: '/ask-ai', tone: 'ink', icon: 'star', label: { en: 'Ask Korvanta AI', id: 'Tanya Korvanta AI' } },
  { href: '/apps', tone: 'soft', icon: 'grid', label: { en: 'Apps', id: 'Aplikasi' } },
] as const;

/** The More tab: links to the many pages without a tab, and a search for these pages. */
export function MenuScreen() {
  const router = useRouter();
  const pick = usePick();
  // Holds the text as typed, spaces included. The choice of the body trims it, so as long as
  // groups come back, a query of three spaces keeps the grid and does not switch to the flat list.
  const [query, setQuery] = useState('');
  // The key and not the group itself, so that a change of language or access also reaches an open
  // sheet. Undefined means that no group is open.
  const [openKey, setOpenKey] = useState<string>();
  // If the open group drops out of this list, `find` below gives undefined and the sheet is told
  // to hide, although `openKey` keeps its value.
  const groups = useShownGroups(query);
  const closeSheet = () => setOpenKey(undefined);

  // The empty list is tested before the query, so the rows and the grid can rely on at least one
  // group. In a search the groups are flattened: one group with two matches and another with one
  // become three rows, each with the title of its group as the caption.
  return (
    <DashboardFrame>
      <View style={styles.page}>
        <BentoGrid>
          <BentoCell span={2}>
            <ShopTile />
          </BentoCell>
          {SHORTCUTS.map(({ href, label, ...tileProps }) => (
            <BentoCell key={href}>
              <BentoTile {...tileProps} label={pick(label)} onPress={() => router.push(href)} style={styles.shortcut} />
            </BentoCell>
          ))}
          <BentoCell span={2}>
            <ReportsTile />
          </BentoCell>
        </BentoGrid>
        <SearchField value={query} onChangeText={setQuery} placeholder={pick(TEXTS.search)} />
        {groups.length === 0 ? (
          <NoMatch />
        ) : query.trim() ? (
          <MenuRows
            rows={groups.flatMap((group) => group.items.map((item) => ({ item, caption: pick(group.title) })))}
            // Clear the search with low priority, so that the new page appears first.
            onNavigate={() => startTransition(() => setQuery(''))}
          />
        ) : (
          <BentoGrid>
            {groups.map((group, index) => (
              <BentoCell key={group.key}>
                <GroupCard group={group} tone={index} onPress={() => setOpenKey(group.key)} />
              </BentoCell>
            ))}
          </BentoGrid>
        )}
      </View>
      <GroupSheet group={groups.find(({ key }) => key === openKey)} onClose={closeSheet} />
    </DashboardFrame>
  );
}

/**
 * Gathers what decides the visible pages and runs `shownGroups` with it. The filter runs again on
 * each change of the query, while a render that comes from opening a sheet reuses the last list.
 */
function useShownGroups(query: string): ShownGroup[] {
  const locale = useLocale();
  // Two narrow selectors instead of the whole store, so a change to another field of the session
  // does not render the menu through them.
  const user = useAuthStore((state) => state.user);
  const shop = useAuthStore((state) => state.shop);
  // Takes the plain flag out of the result, so that the memo below compares a boolean and not an
  // object that might be new on each render.
  const seesTransfers = useTransferAccess().visible;
  return useMemo(() => shownGroups({ locale, user, shop, seesTransfers }, query), [locale, user, shop, seesTransfers, query]);
}

/**
 * White at 80 percent, for the address line and the chevron, so that they stand back behind the
 * shop name.
 */
const PALE = 'rgba(255,255,255,0.8)';

/**
 * Links to the shop profile. An empty shop name falls back to a fixed one. Without a username the
 * second line stays in place with an empty text, so no address without its first part is shown.
 */
function ShopTile() {
  const router = useRouter();
  const { onAccent } = useTheme();
  const { shopName, logoUri } = useShopIdentity();
  const username = useAuthStore((state) => state.shop?.shop_username);
  return (
    <BentoTile tone="accent" onPress={() => router.push('/shop-profile')} style={styles.shopTile}>
      <View style={styles.shopRow}>
        <ShopMark shopName={shopName} logoUri={logoUri} size={54} color="rgba(255,255,255,0.2)" textColor={onAccent} />
        <View style={styles.shopText}>
          <Txt v="title" color={onAccent} numberOfLines={1} style={styles.shopName}>
            {shopName || 'Korvanta'}
          </Txt>
          <Txt v="small" color={PALE} numberOfLines={1}>
            {username ? `${username}.${STOREFRONT_HOST}` : ''}
          </Txt>
        </View>
        <Icon name="chevron-right" size={22} color={PALE} />
      </View>
    </BentoTile>
  );
}

/** The link to the reports, which are not in the tab bar. */
function ReportsTile() {
  const router = useRouter();
  const pick = usePick();
  const { accent } = useTheme();
  return (
    <BentoTile
      icon="bar-chart-2"
      label={pick(TEXTS.reports)}
      caption={pick(TEXTS.reportsHint)}
      trailing={<Icon name="arrow-right" size={18} color={accent} />}
      onPress={() => router.push('/reports')}
    />
  );
}

/**
 * `tone` is the position of the card in the grid, so the colour follows the order: if a group in
 * front is hidden, the cards after it move to another tone. The number on the card counts the
 * items that are left in the group for this user.
 */
function GroupCard({ group, tone, onPress }: { group: ShownGroup; tone: number; onPress: () => void }) {
  const pick = usePick();
  return (
    <BentoTile onPress={onPress} style={styles.group}>
      <IconWell icon={group.icon} tone={tone} size={44} />
      <View style={styles.groupText}>
        <Txt v="heading" numberOfLines={2}>
          {pick(group.title)}
        </Txt>
        <Txt v="small" numberOfLines={1}>
          {group.items.length} {pick(TEXTS.pages)}
        </Txt>
      </View>
    </BentoTile>
  );
}

function GroupSheet({ group, onClose }: { group?: ShownGroup; onClose: () => void }) {
  const pick = usePick();
  // `visible` follows `group`, but the title and the rows come from `shown`, so the sheet can
  // still have its content while it closes and `group` is already undefined.
  const shown = useKept(group);
  // With no group to show there is no title and no row to draw, so the sheet is not mounted.
  if (!shown) return null;
  // The rows have no caption, because the title of the sheet already names the group. `onNavigate`
  // must close the sheet: the menu stays mounted under the new page, and with `openKey` still set
  // the sheet would be open when the user comes back.
  return (
    <Sheet visible={!!group} onClose={onClose} title={pick(shown.title)} subtitle={pick(shown.hint)} maxHeightRatio={0.82}>
      <MenuRows rows={shown.items.map((item) => ({ item }))} onNavigate={onClose} />
    </Sheet>
  );
}

function NoMatch() {
  const pick = usePick();
  const { textSecondary } = useTheme();
  return (
    <View style={styles.noMatch}>
      <Illustration name="search" size={170} />
      <Txt v="small" color={textSecondary} style={styles.noMatchText}>
        {pick(TEXTS.noMatch)}
      </Txt>
    </View>
  );
}

/**
 * `minWidth: 0` lets `shopText` become narrower than its content, so a long name is cut off and
 * the chevron keeps its place. In a group card, `space-between` holds the icon at the top and the
 * text at the bottom.
 */
const styles = StyleSheet.create({
  page: { gap: 12 },
  shortcut: { minHeight: 84, justifyContent: 'center' },
  shopTile: { padding: 14 },
  shopRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  shopText: { flex: 1, minWidth: 0 },
  shopName: { fontSize: 20, lineHeight: 26, letterSpacing: -0.4 },
  group: { minHeight: 132, justifyContent: 'space-between', gap: 14 },
  groupText: { gap: 2 },
  noMatch: { alignItems: 'center', paddingTop: 12 },
  noMatchText: { textAlign: 'center', paddingVertical: 24 },
});
