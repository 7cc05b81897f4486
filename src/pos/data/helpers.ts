export const TextHelper = {
  trimText: (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}...` : text),
};

export const ColorHelper = {
  /** The decimal channels of a colour's hexadecimal digits, which come without "#". */
  hexToRgbNew(hex: string): string {
    const color = Number.parseInt(hex, 16);
    return [(color >> 16) & 255, (color >> 8) & 255, color & 255].join();
  },
};
