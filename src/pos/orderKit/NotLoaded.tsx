import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';

/** Says that data could not be read. Without this message, users would think that there are no data. */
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
