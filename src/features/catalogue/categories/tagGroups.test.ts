/*
 * Checks how tags are sorted into groups and how a position is limited. A case lists its tags in
 * short form and gives the result as one string, with the groups first and the tags without a
 * group last.
 */
import { groupSortOf } from './api';
import { groupTags } from './tagGroups';

type Tag = [name: string, group: string | null, groupSort?: number, sort?: number];

// In the first case, Drinks has tags at 5 and 1, so it counts as 1 and comes before Food at 3.
test.each<[string, Tag[], string]>([
  [
    'group names that differ only in case or outer spaces are one group, at its lowest position',
    [
      ['Cake', 'Food', 3],
      ['Tea', 'Drinks', 5],
      ['Coffee', 'drinks ', 1],
      ['Bread', null],
    ],
    'Drinks: Coffee Tea; Food: Cake; Bread',
  ],
  [
    'groups at the same position are sorted by name',
    [
      ['x', 'Zest'],
      ['y', 'apple'],
    ],
    'apple: y; Zest: x; ',
  ],
  [
    'tags without a group are sorted by group position, order and name',
    [
      ['d', ' ', 1],
      ['a', '', 0, 2],
      ['C', null, 0, 1],
      ['b', null, 0, 1],
    ],
    'b C a d',
  ],
])('%s', (_, tags, expected) => {
  const { groups, ungrouped } = groupTags(
    tags.map(([tag_name, group_name, group_sort, sort_order], id) => ({ id, tag_name, group_name, group_sort, sort_order })),
  );
  const names = (list: typeof ungrouped) => list.map((tag) => tag.tag_name).join(' ');
  // The last part is joined even if it is empty, which is why one expected text ends with a
  // semicolon and a space.
  expect([...groups.map((group) => `${group.name}: ${names(group.tags)}`), names(ungrouped)].join('; ')).toBe(expected);
});

test('a stored position is sent as a whole number within the limits', () => {
  expect([12000, 2.5, -4, 'x', null].map(groupSortOf)).toEqual([9999, 3, 0, 0, 0]);
});
