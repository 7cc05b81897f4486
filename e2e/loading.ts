import type { Page, Request } from '@playwright/test';

/** Follows a page from before it is opened. Gives what tells, at any moment, why it still counts as loading; "no" when it does not. */
export function followLoading(page: Page) {
  const underWay = new Set<Request>();
  page.on('request', (request) => underWay.add(request));
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));

  const covers = page.getByTestId(/^(splash|shimmer)$/).filter({ visible: true });
  let text = '';
  return async function stillLoading(): Promise<string> {
    if (underWay.size > 0) return [...underWay][0].url();
    if ((await covers.count()) > 0) return 'placeholders';
    // Read last: what a reply has only just drawn may be about to ask for more.
    const before = text;
    text = (await page.locator('body').innerText()).trim();
    return !text ? 'blank' : text !== before ? 'changing' : 'no';
  };
}
