import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { BentoIconChip } from '@/ui/bento/BentoPieces';

/** Replaces a section that failed to load. Pressing it tries again. */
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
