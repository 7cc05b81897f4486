/** Matches the background colour, the border style, and styles of a single side or corner. Shorthands do not match. */
const OF_THE_BOX =
  /^(backgroundColor|borderStyle|border(Top|Bottom)(Left|Right)Radius|border(Top|Bottom|Left|Right)(Color|Width)|(padding|margin)(Top|Bottom|Left|Right))$/;

export function splitBoxModelStyle<Style extends object>(style: Style) {
  const only = (ofTheBox: boolean) =>
    Object.fromEntries(Object.entries(style).filter(([key]) => OF_THE_BOX.test(key) === ofTheBox)) as Partial<Style>;
  return { boxModelStyle: only(true), otherStyle: only(false) };
}
