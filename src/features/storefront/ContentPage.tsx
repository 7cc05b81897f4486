import type { ComponentProps } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoTile } from '@/ui/bento/BentoTile';
import { RecordsPage } from '@/ui/crud/RecordsPage';
import '@/texts/storefront/storeContent';

/** The first part of the text keys of a list. */
export type ContentKind = 'banners' | 'blogCategories' | 'blogs' | 'faqs';

type Props<Item extends { id: number }, Page> = { kind: ContentKind } & Omit<
  ComponentProps<typeof RecordsPage<Item, Page>>,
  'words' | 'summary'
>;

/** A list of content for the online store, below a tile with the number of its rows. */
export function ContentPage<Item extends { id: number }, Page>({ kind, ...page }: Props<Item, Page>) {
  const t = useT();
  return (
    <RecordsPage<Item, Page>
      {...page}
      words={{
        add: t(`${kind}.add`),
        search: t(`${kind}.search`),
        loadFailed: t(`${kind}.loadFailed`),
        empty: t(`${kind}.empty`),
        emptyHint: t(`${kind}.emptyDesc`),
        emptyAction: t(`${kind}.add`),
        noMatch: t(`${kind}.emptySearch`),
      }}
      summary={(total) => (
        <BentoTile
          tone="accent"
          icon={page.icon}
          label={t(`${kind}.label`)}
          value={String(total ?? '–')}
          unit={t(`${kind}.unit`)}
          caption={t(`${kind}.caption`)}
        />
      )}
    />
  );
}
