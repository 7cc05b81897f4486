import { Button } from '@/kit/Button';
import { EmptyState as KitEmptyState } from '@/kit/EmptyState';
import type { GlyphName } from '@/kit/Glyph';
import { Illustration } from '@/ui/illustrations/Illustration';
import { type IllustrationName, illustrationForIcon } from '@/ui/illustrations/illustrationForIcon';

const ART_SIZE = 168;

type EmptyProps = {
  icon?: GlyphName;
  /** Chosen by the icon when left out; false shows the icon itself. */
  illustration?: IllustrationName | false;
  title?: string;
  description?: string;
  actionLabel?: string;
  onAction?: () => void;
};

/** There is nothing here yet, and what to do about it. */
export function EmptyState({ icon = 'inbox', illustration, title, description, actionLabel, onAction }: EmptyProps) {
  const name = illustration ?? illustrationForIcon(icon);
  return (
    <KitEmptyState
      icon={icon}
      art={name && <Illustration name={name} size={ART_SIZE} />}
      title={title}
      subtitle={description}
      action={!!actionLabel && onAction && <Button label={actionLabel} onPress={onAction} />}
    />
  );
}

type ErrorProps = { title?: string; description?: string; retryLabel?: string; onRetry?: () => void };

/** Something could not be read, with a way to try again. */
export function ErrorState({
  title = 'Something went wrong',
  description = 'We could not load this data. Check your connection and try again.',
  retryLabel = 'Retry',
  onRetry,
}: ErrorProps) {
  return (
    <KitEmptyState
      art={<Illustration name="cloud" size={ART_SIZE} />}
      title={title}
      subtitle={description}
      action={onRetry && <Button variant="soft" icon="refresh-cw" label={retryLabel} onPress={onRetry} />}
    />
  );
}
