/** Shows a web page over the app. Resolves to false if the phone has no browser that can do this. */
export async function openInAppBrowser(address: string): Promise<boolean> {
  try {
    await (await import('expo-web-browser')).openBrowserAsync(address);
    return true;
  } catch {
    return false;
  }
}
