export const TextHelper = {
  trimText: (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}...` : text),
};

export const ColorHelper = {
  /** Converts a hexadecimal colour without "#": "ff8000" becomes "255,128,0". */
  hexToRgbNew(hex: string): string {
    const color = Number.parseInt(hex, 16);
    return [(color >> 16) & 255, (color >> 8) & 255, color & 255].join();
  },
};
