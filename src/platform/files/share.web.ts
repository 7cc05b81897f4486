/** The browser throws an `AbortError` if the user closes the share sheet. */
export async function copyText(message: string): Promise<'shared' | 'failed'> {
  try {
    await navigator.share({ text: message });
    return 'shared';
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'shared' : 'failed';
  }
}
