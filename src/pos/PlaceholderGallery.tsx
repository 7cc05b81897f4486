/*
 * Lets a developer pick a loading placeholder from a row of chips and keeps it on screen. The
 * component's name serves as the chip's key, as the state and as the key for the lookup, so one
 * table drives both the chips and the drawing.
 */
import { useState } from 'react';
import { ChipRow } from '@/kit/Chip';
import { useTablet } from './kit/useTablet';
import { HowToPaySkeleton, TransactionDetailSkeleton } from './shelf/placeholders/OrderSkeletons';
import {
  AddOrderCatalogSkeleton,
  CheckoutCartSkeleton,
  OrdersSkeleton,
  ProductDetailSkeleton,
  SavedOrderListSkeleton,
} from './shelf/placeholders/SaleSkeletons';
import {
  CategoryStripSkeleton,
  ProductGridSkeleton,
  SearchResultsSkeleton,
  SellerChipsSkeleton,
  StartupSkeleton,
} from './styles/placeholders/CatalogSkeletons';
import { CartRowSkeleton, CheckoutPanelSkeleton, PaymentListSkeleton } from './styles/placeholders/CheckoutSkeletons';
import { BillItemsSkeleton, ListRowsSkeleton, TableGridSkeleton } from './styles/placeholders/OpsSkeletons';
import {
  CustomersSkeleton,
  FnbTablesSkeleton,
  HomePosSkeleton,
  NotificationsSkeleton,
  ProductsSkeleton,
} from './styles/placeholders/PageSkeletons';
import { useThemeLook } from './theme/active';

/**
 * To add a placeholder, add it here: its chip follows by itself, in the order of this table.
 */
const PLACEHOLDERS = {
  ProductGridSkeleton,
  SearchResultsSkeleton,
  CategoryStripSkeleton,
  SellerChipsSkeleton,
  StartupSkeleton,
  CartRowSkeleton,
  PaymentListSkeleton,
  CheckoutPanelSkeleton,
  ListRowsSkeleton,
  TableGridSkeleton,
  BillItemsSkeleton,
  TransactionDetailSkeleton,
  HowToPaySkeleton,
  HomePosSkeleton,
  CustomersSkeleton,
  ProductsSkeleton,
  NotificationsSkeleton,
  FnbTablesSkeleton,
  OrdersSkeleton,
  SavedOrderListSkeleton,
  AddOrderCatalogSkeleton,
  CheckoutCartSkeleton,
  ProductDetailSkeleton,
};
/**
 * Only the label is shortened, for example "ListRowsSkeleton" to "ListRows". The key keeps the
 * full name, because the lookup needs it.
 */
const ITEMS = Object.keys(PLACEHOLDERS).map((key) => ({ key, label: key.replace('Skeleton', '') }));

/** Shows the chosen loading placeholder. In the app, a placeholder disappears too quickly to check its look. */
export function PlaceholderGallery() {
  // The first value must be a key of `PLACEHOLDERS`, or there would be no component to render.
  const [name, setName] = useState('ListRowsSkeleton');
  // `ChipRow` hands back a plain string, hence the cast. It holds because the chips are built from
  // the same keys.
  const Placeholder = PLACEHOLDERS[name as keyof typeof PLACEHOLDERS];
  // Every placeholder gets the same two props, whichever is chosen.
  const props = { theme: useThemeLook().theme, isMobile: !useTablet() };
  return (
    <>
      <ChipRow items={ITEMS} value={name} onChange={setName} />
      <Placeholder {...props} />
    </>
  );
}
