import type { ReactNode } from 'react';
import { classifyApiError } from '@/core/api/codedError';
import type { GlyphName } from '@/kit/icons/Glyph';
import type { AppLocale } from '@/lib/texts';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Outdated } from '@/ui/Outdated';
import { SkeletonList } from '@/ui/skeleton/layouts';
import '@/texts/common';
import '@/texts/crud';
import { useTextsIn } from '@/ui/hooks/useTextsIn';
import { EmptyState, ErrorState, RetryLine } from './StateBlocks';

type Props = {
  /** The first load only: later ones keep the list in sight. */
  isLoading?: boolean;
  /** The rows are those of another filter, until its own have come. */
  isOutdated?: boolean;
  /** What the query threw; its message is shown. */
  error?: unknown;
  isEmpty: boolean;
  /** What is searched for: a list that is empty for that reason says so, and not that there is nothing yet. */
  search?: string;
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

/** A list, or what stands in its place: placeholders, what went wrong, or that there is nothing yet. Rows in sight stay. */
export function CrudListState({ isLoading, isOutdated = false, error, isEmpty, children, ...words }: Props) {
  const t = useTextsIn(words.locale);
  const failed = error !== undefined && error !== null && error !== false;
  if (isLoading || (isOutdated && isEmpty && !failed)) return <SkeletonList count={words.skeletonCount} />;
  if (!isEmpty)
    return (
      <>
        {failed && <RetryLine message={t('crud.notRefreshed')} onRetry={words.onRetry} />}
        <Outdated when={isOutdated}>
          <FadeInContent>{children}</FadeInContent>
        </Outdated>
      </>
    );
  const { code, message } = classifyApiError(error);
  // Asking again would only be refused again. A bare 403 may pass: it can be an old token's, or a café's.
  if (code === 'ROLE_FORBIDDEN') return <EmptyState icon="lock" title={t('crud.forbidden')} description={message} />;
  if (failed)
    return (
      <ErrorState
        title={words.errorTitle === message ? undefined : words.errorTitle}
        description={error instanceof Error ? error.message : undefined}
        retryLabel={t('crud.retry')}
        onRetry={words.onRetry}
      />
    );
  if (words.search?.trim()) return <EmptyState icon="search" title={t('common.noResults')} description={t('crud.otherWords')} />;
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
