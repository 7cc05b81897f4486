import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';

/** Shown if data could not be read, so that nobody takes them for missing. */
export const NotLoaded = ({ title, onRetry }: { title: string; onRetry: () => void }) => (
  <Card>
    <EmptyState
      icon="wifi-off"
      title={title}
      subtitle="Please check your connection and try again."
      action={<Button variant="soft" label="Try again" onPress={onRetry} />}
    />
  </Card>
);
