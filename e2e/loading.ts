import type { Page, Request } from '@playwright/test';

/** Call this before the page opens, so that no request is missed. */
export function followLoading(page: Page) {
  const underWay = new Set<Request>();
  page.on('request', (request) => underWay.add(request));
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));

  const covers = page.getByTestId(/^(splash|shimmer)$/).filter({ visible: true });
  let text = '';
  /** Returns why the page still counts as loading, or "no" if the page has loaded. */
  return async function stillLoading(): Promise<string> {
    if (underWay.size > 0) return [...underWay][0].url();
    if ((await covers.count()) > 0) return 'placeholders';
    // A page whose text has just changed may send another request, so it still counts as loading.
    const before = text;
    text = (await page.locator('body').innerText()).trim();
    return !text ? 'blank' : text !== before ? 'changing' : 'no';
  };
}
