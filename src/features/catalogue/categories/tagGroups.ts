/*
 * Builds the groups from the names stored on the tags, and sorts the groups and the tags in them.
 */
import { num } from '@/lib/numbers/number';
import type { ProductTag } from './api';

export const GROUP_NAME_MAX = 40;

export type TagGroup = { name: string; tags: ProductTag[] };

/**
 * Compares the group position first, so the first tag of a sorted group holds its lowest position.
 */
const compareTags = (a: ProductTag, b: ProductTag) =>
  num(a.group_sort) - num(b.group_sort) ||
  num(a.sort_order) - num(b.sort_order) ||
  (a.tag_name ?? '').localeCompare(b.tag_name ?? '');

export function groupTags(tags: readonly ProductTag[]): { groups: TagGroup[]; ungrouped: ProductTag[] } {
  const byKey = new Map<string, TagGroup>();
  for (const tag of tags) {
    const name = tag.group_name?.trim() ?? '';
    // Users may write the same group as "Summer" or "summer".
    const key = name.toLowerCase();
    // The first spelling found names the group. Tags without a group gather under the empty key.
    const group = byKey.get(key) ?? { name, tags: [] };
    group.tags.push(tag);
    byKey.set(key, group);
  }
  for (const group of byKey.values()) group.tags.sort(compareTags);
  // Correct only after the sorting above.
  const groupPosition = (group: TagGroup) => num(group.tags[0].group_sort);
  return {
    groups: [...byKey.values()]
      .filter(({ name }) => name)
      .sort((a, b) => groupPosition(a) - groupPosition(b) || a.name.localeCompare(b.name)),
    ungrouped: byKey.get('')?.tags ?? [],
  };
}
