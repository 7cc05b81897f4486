/*
 * Prints a receipt as one job: the logo if there is one, then the text, then the feed and cut. The
 * logo is fetched inside the job, so later jobs wait for it too.
 */
import type { EscposPrinter } from '@/platform/printing/bluetoothPrinter';
import { readUrlAsBase64 } from './logoImage';
import type { PrinterSettings } from './printerSettings';
import { type PrintOutcome, runPrintJob } from './printJob';

async function printLogo(printer: EscposPrinter, logo: string) {
  await printer.printerAlign(printer.ALIGN.CENTER);
  await printer.printPic(logo);
  await printer.printText('\r\n');
}

export const printReceipt = (settings: PrinterSettings, text: string, logoAddress?: string | null): Promise<PrintOutcome> =>
  runPrintJob(settings, async (printer) => {
    const logo = await readUrlAsBase64(logoAddress);
    // A logo that fails to print must not cost the customer the receipt.
    if (logo) await printLogo(printer, logo).catch(() => {});
    // The logo leaves the printer centred, so the text needs its alignment set again.
    await printer.printerAlign(printer.ALIGN.LEFT);
    await printer.printText(text);
    await printer.feedAndCut();
  });
