import { useState } from 'react';
import { ChipRow } from '@/kit/Chip';
import { useTablet } from './kit/useTablet';
import * as catalog from './styles/placeholders/CatalogSkeletons';
import * as checkout from './styles/placeholders/CheckoutSkeletons';
import * as ops from './styles/placeholders/OpsSkeletons';
import * as pages from './styles/placeholders/PageSkeletons';
import * as sales from './styles/placeholders/SaleSkeletons';
import { useLook } from './theme/active';

const ALL = { ...catalog, ...checkout, ...ops, ...pages, ...sales };
const ITEMS = Object.keys(ALL).map((key) => ({ key, label: key.replace('Skeleton', '') }));

/** Any one of the placeholders: in the app they are gone before they can be looked at. */
export function PlaceholderGallery() {
  const [name, setName] = useState('ListRowsSkeleton');
  const Placeholder = ALL[name as keyof typeof ALL];
  const props = { theme: useLook().theme, isMobile: !useTablet() };
  return (
    <>
      <ChipRow items={ITEMS} value={name} onChange={setName} />
      <Placeholder {...props} />
    </>
  );
}
