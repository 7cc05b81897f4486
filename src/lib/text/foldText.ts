/** In small letters and without accents, so that "Café" and "cafe" are the same. Plain texts skip the slow part. */
export function foldText(text: string, form: 'NFD' | 'NFKD' = 'NFD'): string {
  const small = text.toLowerCase();
  return /[^ -~]/.test(small) ? small.normalize(form).replace(/[\u0300-\u036f]/g, '') : small;
}
