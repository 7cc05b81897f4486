/** The browser reports a closed share sheet as an error; one without a share sheet fails. */
export async function copyText(message: string): Promise<'shared' | 'failed'> {
  try {
    await navigator.share({ text: message });
    return 'shared';
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'shared' : 'failed';
  }
}
