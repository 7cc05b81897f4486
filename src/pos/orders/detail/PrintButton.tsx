import type { ComponentProps } from 'react';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { useReceiptPrinting } from '@/pos/printing/useReceiptPrinting';

export type Printing = ReturnType<typeof useReceiptPrinting>;

export function PrintButton({ printing, ...buttonProps }: { printing: Printing } & ComponentProps<typeof Button>) {
  const { busy, label, printBluetoothThermal } = printing;
  return (
    <Button
      variant="soft"
      icon="printer"
      label={busy ? label || 'Printing...' : 'Print Receipt'}
      loading={busy}
      onPress={printBluetoothThermal}
      {...buttonProps}
    />
  );
}

export function PrintMessage({ printing }: { printing: Printing }) {
  const { color } = useUi();
  if (!printing.message) return null;
  return (
    <Txt v="smallBold" color={color.success} accessibilityLiveRegion="polite">
      {printing.message}
    </Txt>
  );
}
