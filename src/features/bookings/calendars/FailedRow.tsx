import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';

export const FailedRow = ({ title, line, onRetry }: { title: string; line?: string; onRetry: () => unknown }) => (
  <BentoList>
    <BentoRow
      leading={<BentoIconChip icon="alert-circle" tone="danger" />}
      title={title}
      lines={[line]}
      onPress={() => onRetry()}
    />
  </BentoList>
);
