import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { BentoIconChip } from '@/ui/bento/BentoPieces';

/** Stands for a section that could not be read. A tap tries again. */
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
