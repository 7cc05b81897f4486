import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';

/** Shows that a section has failed to load. Pressing the row loads the section again. */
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
