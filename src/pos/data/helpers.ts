export const TextHelper = {
  trimText: (text: string, max: number): string => (text.length > max ? `${text.slice(0, max)}...` : text),
};
