/*
 * Prints the labels that the server has prepared, one after the other, as text and barcode
 * commands. All labels of a call share one print job, so the output of another job cannot come
 * between them. Each command is awaited, because their order is the layout of the label.
 */
import { oneLine } from '@/lib/escpos/columns';
import { BARCODE_TYPE, code128Content } from '@/lib/escpos/encoder';
import { expandLabels } from '@/lib/labels/layout';
import { barcodeText, drawingSymbology, type LabelBarcode, type LabelRenderData } from '@/lib/labels/records';
import type { EscposPrinter } from '@/platform/printing/bluetoothPrinter';
import { labelTextLines } from './labelJob';
import { loadPrinterSettings } from './printerSettings';
import { type PrintOutcome, runPrintJob } from './printJob';

/** Prints a line of text. Replaces the no-break spaces of some prices, which `encodeText` would turn into question marks. */
const printLine = (printer: EscposPrinter, text: string) => printer.printText(`${oneLine(text).replaceAll('\u00a0', ' ')}\r\n`);

/**
 * If the barcode cannot be drawn, its value is printed as text so that it can still be typed in.
 * If the connection is lost, that line fails too, and the error ends the job.
 */
async function printBarcode(printer: EscposPrinter, barcode?: LabelBarcode | null) {
  const value = barcodeText(barcode);
  if (!value) return;
  const symbology = drawingSymbology(barcode).toUpperCase();
  const bars =
    symbology === 'EAN13' || symbology === 'EAN8'
      ? printer.printBarCode(value, BARCODE_TYPE[symbology])
      : printer.printBarCode(code128Content(value), BARCODE_TYPE.CODE128);
  await bars.catch(() => printLine(printer, value));
}

/**
 * Without labels, this fails before the settings are read, so the printer is not touched.
 */
export async function printLabels(data?: LabelRenderData | null): Promise<PrintOutcome> {
  const labels = expandLabels(data);
  if (!data || labels.length === 0) return { ok: false, reason: 'failed' };
  return runPrintJob(await loadPrinterSettings(), async (printer) => {
    for (const label of labels) {
      await printer.printerAlign(printer.ALIGN.CENTER);
      for (const line of labelTextLines(label, data)) await printLine(printer, line);
      await printBarcode(printer, label.barcode);
      await printer.printText('\r\n\r\n');
    }
  });
}
