/*
 * Checks how a raw response becomes a checklist and how a step is matched to a page of the app.
 */
import { toOnboardingChecklist } from './onboardingApi';
import { toMobileOnboardingRoute } from './onboardingRoutes';

/**
 * Only the first three values convert to the number 1, so three of the six steps count as done.
 */
const steps = [true, 1, '1', 'yes', false, undefined].map((done, i) => ({ key: `step-${i}`, done }));

test.each([
  ['counts the steps if the response has no totals', { steps }, { done_count: 3, total: 6, completed: false, dismissed: false }],
  [
    'uses the totals of the response',
    { steps, done_count: '5', total: 9, completed: 1 },
    { done_count: 5, total: 9, completed: true },
  ],
  ['reads invalid totals as missing', { steps, done_count: 'many', total: '' }, { done_count: 0, total: 0 }],
  ['reads a missing response as an empty list', undefined, { steps: [], done_count: 0, total: 0 }],
])('a checklist %s', (_, response, checklist) => expect(toOnboardingChecklist(response)).toMatchObject(checklist));

// The first case shows that a known key wins over the href. The next ones drop the query, hash and
// trailing slash before the lookup, and unknown or missing paths end at the menu.
test.each([
  ['first_order', '/products', '/sales'],
  ['new', '/products/?from=home', '/products'],
  ['new', '/shop-config#address', '/shop-profile'],
  ['new', '/reports', '/shop'],
  ['new', undefined, '/shop'],
])('the step "%s" opens the right page (%#)', (key, href, path) => expect(toMobileOnboardingRoute({ key, href })).toBe(path));
