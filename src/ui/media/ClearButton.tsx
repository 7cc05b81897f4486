import { Button } from '@/kit/Button';
import { SlipGuard } from '@/kit/SlipGuard';

type Props = { hasValue: boolean; uploading: boolean; onCancelUpload: () => void; onClear: () => void };

/** Cancels the running upload of a field. Without an upload, empties the field. */
export function ClearButton({ hasValue, uploading, onCancelUpload, onClear }: Props) {
  return (
    <>
      {(uploading || hasValue) && (
        <Button
          variant="surface"
          label="Clear"
          onPress={() => (uploading ? onCancelUpload() : onClear())}
          style={{ minWidth: 96 }}
        />
      )}
      {/* Without the guard, a double tap would also empty the field, and so would a tap just after the upload has ended. */}
      <SlipGuard key={String(uploading)} />
    </>
  );
}
