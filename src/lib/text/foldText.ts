/** Returns the text in lower case and without accents, so that "Café" equals "cafe". Skips the slow part for ASCII texts. */
export function foldText(text: string, form: 'NFD' | 'NFKD' = 'NFD'): string {
  const lowerCase = text.toLowerCase();
  return /[^ -~]/.test(lowerCase) ? lowerCase.normalize(form).replace(/[\u0300-\u036f]/g, '') : lowerCase;
}
