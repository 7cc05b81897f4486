/*
 * Checks the pure rules of the review inbox without rendering or sending requests. The first table
 * follows the user's choices through `filtersOf` and `inboxPath` to the final URL; the other tests
 * cover the classification of errors, the fallbacks for codes and the choice of moderations.
 */
import { inboxPath } from './api';
import { classifyReviewError } from './errors';
import { countActiveFilters, filtersOf, NO_CHOICES } from './inboxFilters';
import { moderationsOf } from './moderations';
import { reportReasonKey, reviewStatusKey, reviewStatusTone } from './records';

// Each row holds the tab, the changed choices, the search text, the expected query after page and
// limit, and the number of active filters. In the last row, the invalid `from` removes both dates
// from the query, yet both still count as active. Its search is trimmed first and then cut from
// 150 to 100 characters.
test.each([
  ['all', {}, '  ', '', 0],
  ['hidden', { ratings: [4, 5] }, '', '&status=HIDDEN%2CREJECTED&rating=4%2C5', 1],
  ['reported', { withPhotos: true, noReply: true, pinned: true }, '', '&has_photos=1&reported=1&replied=0&featured=1', 3],
  [
    'all',
    { product: { id: 42, name: '' }, from: '2025-02-28', sort: 'oldest' },
    'a b',
    '&product_id=42&date_from=2025-02-28&search=a+b&sort=oldest',
    3,
  ],
  ['all', { from: '2025-02-30', to: '2025-03-01' }, ` ${'x'.repeat(150)}`, `&search=${'x'.repeat(100)}`, 2],
] as [Parameters<typeof filtersOf>[0], object, string, string, number][])(
  'the tab %s with the filters %j requests the right reviews',
  (tab, chosen, search, query, count) => {
    const choices = { ...NO_CHOICES, ...chosen };
    // Compares the whole path, so an extra parameter or a different order also fails the test.
    expect(inboxPath(filtersOf(tab, choices, search), 1, 20)).toBe(`inbox?page=1&limit=20${query}`);
    expect(countActiveFilters(choices)).toBe(count);
  },
);

// Each row holds the status, message and code of a refusal, then the expected kind.
test.each([
  [404, '', 'invalid_status', 'INVALID_STATUS'],
  [403, 'pinned', undefined, 'ROLE_FORBIDDEN'],
  [404, 'Already Pinned', 'OTHER', 'PIN_LIMIT'],
  [409, '', undefined, 'INVALID_STATUS'],
  [undefined, 'No', undefined, 'UNKNOWN'],
])('a refusal is classified by its status, message and code (%#)', (status, message, code, kind) =>
  expect(classifyReviewError(status, message, code)).toBe(kind),
);

test('codes ignore upper and lower case, and unknown codes have a default text', () => {
  expect([reviewStatusKey('published'), reviewStatusTone('published')]).toEqual(['reviews.status.PUBLISHED', 'success']);
  expect([reviewStatusKey('ODD'), reviewStatusTone('ODD')]).toEqual(['reviews.status.PENDING', 'neutral']);
  expect(reportReasonKey('odd')).toBe('reviews.reportReason.OTHER');
});

test('only actions that the back end allows are offered, and reports can be dismissed only if there are any', () => {
  const review = { id: 1, status: '', created_at: '', allowed_actions: ['hide', 'dismiss_reports', 'reply'] };
  expect(moderationsOf(review)).toEqual(['hide']);
  // The result follows the order of `MODERATIONS`, not that of `allowed_actions`. The count is a
  // string here to check that it is converted.
  expect(moderationsOf({ ...review, report_count: '2' })).toEqual(['dismiss_reports', 'hide']);
  expect(moderationsOf({ ...review, allowed_actions: null })).toEqual([]);
});
