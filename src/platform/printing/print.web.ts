/** Prints the document from an invisible frame, so that the app is not printed too. Scripts in the document do not run. */
export function printHtml(html: string): Promise<void> {
  return new Promise((resolve) => {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
    frame.setAttribute('aria-hidden', 'true');
    frame.style.cssText = 'position:fixed;width:0;height:0;border:0';
    frame.onload = () => {
      frame.contentWindow?.addEventListener('afterprint', () => frame.remove());
      frame.contentWindow?.print();
      resolve();
    };
    frame.srcdoc = html;
    document.body.append(frame);
  });
}

/** In a browser, the user can save a PDF from the print dialog. */
export async function sharePdf(html: string): Promise<{ savedAt?: string }> {
  await printHtml(html);
  return {};
}
