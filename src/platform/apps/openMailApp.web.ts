/** A browser hands a mail link to whatever reads mail on the computer. */
export async function openMailApp(): Promise<void> {
  window.location.assign('mailto:');
}
