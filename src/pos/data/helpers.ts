export const TextHelper = {
  trimText: (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}...` : text),
};

export const ColorHelper = {
  /** Returns the decimal channels of a hexadecimal colour without "#". */
  hexToRgbNew(hex: string): string {
    const color = Number.parseInt(hex, 16);
    return [(color >> 16) & 255, (color >> 8) & 255, color & 255].join();
  },
};
