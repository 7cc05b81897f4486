import { useT } from '@/core/i18n/translate';
import { CodeCamera, useCameraAccess } from '@/platform/codeScanner';
import { EmptyState } from '@/ui/crud/StateBlocks';
import '@/texts/fields';

/** The camera, or the reason why it cannot be used. */
export function ScanView({ onCode }: { onCode: (code: string) => void }) {
  const t = useT();
  const { state, allow } = useCameraAccess();
  if (state === 'pending') return null;
  if (state === 'granted') return <CodeCamera kind="barcode" onCode={onCode} />;
  return (
    <EmptyState
      icon="camera-off"
      illustration={false}
      description={t(state === 'absent' ? 'fields.noCamera' : 'fields.cameraNeeded')}
      actionLabel={state === 'absent' ? undefined : t('fields.allowCamera')}
      onAction={allow}
    />
  );
}
