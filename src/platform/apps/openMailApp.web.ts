export async function openMailApp(): Promise<void> {
  window.location.assign('mailto:');
}
