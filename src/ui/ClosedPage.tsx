import type { ComponentProps } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useScreenPath } from '@/ui/frame/useScreenPath';
import { SectionCard } from '@/ui/tiles/SectionCard';

type Props = ComponentProps<typeof EmptyState> & {
  title: string;
  /** Of the card; the name of the page when left out. */
  heading?: string;
};

/**
 * Stands in place of a page that is not for this user or this shop. The page itself is another component, so that none of
 * its requests is made: `return allowed ? <Bundles /> : <ClosedPage title="…" description="…" />`.
 */
export function ClosedPage({ heading, icon = 'lock', ...why }: Props) {
  const locale = useLocale();
  const route = getLocalizedRoute(getCurrentRoute(useScreenPath()), locale);
  return (
    <DashboardFrame>
      <SectionCard title={heading ?? route.label}>
        <EmptyState icon={icon} {...why} />
      </SectionCard>
    </DashboardFrame>
  );
}
