import qrcode from 'qrcode-generator';

type QrDrawing = { path: string; viewBox: string };

/** `size` includes the white `quietZone` on each side. */
export function qrDrawing(text: string, size: number, quietZone = 0): QrDrawing | undefined {
  if (!text) return undefined;
  const code = qrcode(0, 'M');
  try {
    // The library encodes one byte for each character, so pass it the UTF-8 bytes of the text.
    code.addData(String.fromCharCode(...new TextEncoder().encode(text)));
    code.make();
  } catch {
    // The text is too long for a QR code.
    return undefined;
  }
  const squaresPerSide = code.getModuleCount();
  let path = '';
  for (let y = 0; y < squaresPerSide; y++)
    for (let x = 0; x < squaresPerSide; x++) if (code.isDark(y, x)) path += `M${x} ${y}h1v1h-1z`;
  const margin = (quietZone * squaresPerSide) / (size - 2 * quietZone);
  return { path, viewBox: [-margin, -margin, squaresPerSide + 2 * margin, squaresPerSide + 2 * margin].join(' ') };
}

/** Returns a QR code as SVG markup, for printed pages. Returns an empty text if `text` is empty or too long. */
export function qrSvg(text: string, size: number, quietZone = 0): string {
  const drawing = qrDrawing(text, size, quietZone);
  if (!drawing) return '';
  const box = `width="${size}" height="${size}" viewBox="${drawing.viewBox}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${box} shape-rendering="crispEdges" style="background:#fff"><path d="${drawing.path}"/></svg>`;
}
