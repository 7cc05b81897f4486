/** How a text may break into lines: none begins with the dot between two facts, and a small number stays with its word. */
export const keepTogether = (text: string): string =>
  text.replace(/ (?=· )/g, '\u00a0').replace(/((?:^|[\s(·])\d[\d.,]{0,3}%?) (?=[a-z])/gi, '$1\u00a0');
