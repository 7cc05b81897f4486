import type { ReactNode } from 'react';
import type { GlyphName } from '@/kit/Glyph';
import type { AppLocale } from '@/lib/texts';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonList } from '@/ui/skeleton/layouts';
import '@/texts/crud';
import { EmptyState, ErrorState } from './StateBlocks';
import { useTextsIn } from './useTextsIn';

type Props = {
  /** The first load only: later ones keep the list in sight. */
  isLoading?: boolean;
  /** What the query threw; its message is shown. */
  error?: unknown;
  isEmpty: boolean;
  onRetry?: () => void;
  children?: ReactNode;
  skeletonCount?: number;
  emptyIcon?: GlyphName;
  emptyTitle?: string;
  emptyDescription?: string;
  emptyActionLabel?: string;
  onEmptyAction?: () => void;
  errorTitle?: string;
  /** The app's own language when left out. */
  locale?: AppLocale;
};

/** A list, or what stands in its place: placeholders, what went wrong, or that there is nothing yet. */
export function CrudListState({ isLoading, error, isEmpty, children, ...words }: Props) {
  const t = useTextsIn(words.locale);
  if (isLoading) return <SkeletonList count={words.skeletonCount} />;
  if (error !== undefined && error !== null && error !== false)
    return (
      <ErrorState
        title={words.errorTitle}
        description={error instanceof Error ? error.message : undefined}
        onRetry={words.onRetry}
      />
    );
  if (!isEmpty) return <FadeInContent>{children}</FadeInContent>;
  return (
    <EmptyState
      icon={words.emptyIcon}
      title={words.emptyTitle ?? t('crud.emptyTitle')}
      description={words.emptyDescription ?? t('crud.emptyDesc')}
      actionLabel={words.emptyActionLabel}
      onAction={words.onEmptyAction}
    />
  );
}
