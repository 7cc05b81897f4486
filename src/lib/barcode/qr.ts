import qrcode from 'qrcode-generator';

type QrDrawing = { path: string; viewBox: string };

/**
 * The dark squares of a QR code as one SVG path, for a square of `size` that includes the white `quietZone` around them.
 * None for an empty text, or one too long for any code.
 */
export function qrDrawing(text: string, size: number, quietZone = 0): QrDrawing | undefined {
  if (!text) return undefined;
  const code = qrcode(0, 'M');
  try {
    // The library takes one byte of each character, so it is handed the text's UTF-8.
    code.addData(String.fromCharCode(...new TextEncoder().encode(text)));
    code.make();
  } catch {
    return undefined;
  }
  const count = code.getModuleCount();
  let path = '';
  for (let y = 0; y < count; y++) for (let x = 0; x < count; x++) if (code.isDark(y, x)) path += `M${x} ${y}h1v1h-1z`;
  const margin = (quietZone * count) / (size - 2 * quietZone);
  return { path, viewBox: [-margin, -margin, count + 2 * margin, count + 2 * margin].join(' ') };
}

/** The same as markup, for pages that are printed. Empty where there is no code. */
export function qrSvg(text: string, size: number, quietZone = 0): string {
  const drawing = qrDrawing(text, size, quietZone);
  if (!drawing) return '';
  const box = `width="${size}" height="${size}" viewBox="${drawing.viewBox}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${box} shape-rendering="crispEdges" style="background:#fff"><path d="${drawing.path}"/></svg>`;
}
