import { oneLine } from '@/lib/escpos/columns';
import { type KitchenPrintPayload, printTextCrlf } from '@/pos/kitchen/ticketPrint';
import { loadPrinterSettings } from '@/pos/printing/printerSettings';
import { type PrintOutcome, runPrintJob } from '@/pos/printing/printJob';

/** Replaces the middle dot, which `encodeText` would turn into a question mark. */
const printable = (text: unknown) => String(text ?? '').replaceAll('·', '-');

export async function printKitchenTicket(payload?: KitchenPrintPayload | null): Promise<PrintOutcome> {
  if (!payload) return { ok: false, reason: 'failed' };
  return runPrintJob(await loadPrinterSettings(), async (printer) => {
    if (!payload.lines?.length) return printer.printText(printable(printTextCrlf(payload)));
    for (const { text, align, double } of payload.lines) {
      await printer.printerAlign(align === 'center' ? printer.ALIGN.CENTER : printer.ALIGN.LEFT);
      await printer.printText(`${printable(oneLine(text))}\r\n`, { double });
    }
    await printer.printText('\r\n'.repeat(3));
  });
}
