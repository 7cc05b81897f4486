/** If the user closes the share sheet, the browser throws an `AbortError`. This is not a failure. */
export async function copyText(message: string): Promise<'shared' | 'failed'> {
  try {
    await navigator.share({ text: message });
    return 'shared';
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'shared' : 'failed';
  }
}
