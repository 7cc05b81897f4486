/** The browser opens the mail program of the computer. */
export async function openMailApp(): Promise<void> {
  window.location.assign('mailto:');
}
