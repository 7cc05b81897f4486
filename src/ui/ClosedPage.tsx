import type { ComponentProps } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useScreenPath } from '@/ui/frame/useScreenPath';
import { SectionCard } from '@/ui/tiles/SectionCard';

type Props = ComponentProps<typeof EmptyState> & {
  title: string;
  /** The title of the card. By default, the name of the page. */
  heading?: string;
};

/**
 * Replaces a page that cannot be shown. Put the page itself into another component, so that its requests are not sent:
 *
 *     return allowed ? <Bundles /> : <ClosedPage title="…" description="…" />
 */
export function ClosedPage({ heading, icon = 'lock', ...reason }: Props) {
  const locale = useLocale();
  const route = getLocalizedRoute(getCurrentRoute(useScreenPath()), locale);
  return (
    <DashboardFrame>
      <SectionCard title={heading ?? route.label}>
        <EmptyState icon={icon} {...reason} />
      </SectionCard>
    </DashboardFrame>
  );
}
