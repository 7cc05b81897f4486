/** Shows a web page over the app. False when there is no browser for it. */
export async function openInAppBrowser(address: string): Promise<boolean> {
  try {
    await (await import('expo-web-browser')).openBrowserAsync(address);
    return true;
  } catch {
    return false;
  }
}
