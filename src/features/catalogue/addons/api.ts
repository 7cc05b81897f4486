/*
 * Reads, creates, updates and deletes add-on groups through the back end. A group and its options
 * are separate records, so a save first writes the group and then sends one request for each
 * option that needs it. These requests run at the same time and can fail independently.
 * `PartlySavedError` then reports which options were stored, so that a retry can continue from
 * there instead of creating them again.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { ApiError, dataOf, recordOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { type AddonOption, type AddonOptionRow, optionBody, type StoredOptions, saveMethodFor } from './optionRows';

export type AddonGroup = {
  id: number;
  addon_name?: string | null;
  description?: string | null;
  /** The type of the group, as free text. `lib/sale/addonRule` lists the types that the till knows. */
  addon_type?: string | null;
  image_url?: string | null;
  image_url_s3?: string | null;
  is_required?: number | string | boolean | null;
  min_select?: number | string | null;
  max_select?: number | string | null;
  addon_details?: AddonOption[] | null;
};

export type AddonGroupPayload = {
  addon_name: string;
  description: string;
  addon_type: string;
  image_url: string | null;
  is_required: 0 | 1;
  min_select: number;
  /** Null means no limit. */
  max_select: number | null;
  /**
   * These rows are not part of the group request. They include removed options, which an update
   * has to delete.
   */
  addon_details: AddonOptionRow[];
};

/**
 * The list key starts with the same "addons" element as `all`, so marking `all` as stale covers
 * the lists of every search and page.
 */
const addonKeys = { all: ['addons'] as const, list: (params: ListParams) => ['addons', params] as const };
export const ADDONS_STALE = [addonKeys.all];

/**
 * The list and the single read share these fields, so a group has the same shape whichever way it
 * was loaded.
 */
const ADDON_FIELDS = {
  select:
    'addons.id, addons.addon_name, addons.description, addons.addon_type, addons.image_url, addons.is_required, ' +
    'addons.min_select, addons.max_select',
  relations: '[addon_details]',
  relationsType: 'fetch',
} as const;

function fetchAddons({ search, page, limit = 20 }: ListParams) {
  return fetchList<AddonGroup>('addons', {
    page,
    limit,
    orderBy: 'addon_name',
    ...ADDON_FIELDS,
    filters: {
      'addons.deleted_at:isNull': true,
      'addons.addon_name|addons.addon_type|addons.description:ilike': containing(search),
    },
  });
}

export const fetchAddon = (id: number) => fetchRowNow<AddonGroup>('addons', id, ADDON_FIELDS);

/** The error if the group was saved, but not all of its options. `cause` is the error of the first option that failed. */
export class PartlySavedError extends Error {
  name = 'PartlySavedError';

  constructor(
    cause: unknown,
    readonly groupId: number,
    readonly stored: StoredOptions,
  ) {
    // The message of the first failure is passed on, so the form can show the reason that the back
    // end gave.
    super(cause instanceof Error ? cause.message : '', { cause });
  }
}

const OPTION_SAVE_FAILED = 'Unable to save addon option';

const isAlreadyDeleted = (error: unknown) => error instanceof ApiError && error.status === 404;

/**
 * A 404 counts as success, because the option is already gone. Any other error is passed on and
 * makes this option fail.
 */
async function deleteOption(id: AddonOptionRow['id']) {
  try {
    dataOf(await apiRequest(`addon-details/${id}`, { method: 'DELETE' }), OPTION_SAVE_FAILED);
  } catch (error) {
    if (!isAlreadyDeleted(error)) throw error;
  }
}

/**
 * `stored` is shared by all the requests and is filled as they succeed, in whatever order the
 * responses arrive. Its keys are the ids that the rows have in the form, so the form can find its
 * rows again.
 */
async function saveOptions(groupId: number, rows: AddonOptionRow[]) {
  const stored: StoredOptions = new Map();
  const saves = rows.map(async (row) => {
    // The method is null for a removed option that was never stored and for a new option without a
    // name. Such a row sends nothing and gets no entry in `stored`.
    const method = saveMethodFor(row);
    const body = optionBody(groupId, row);
    async function create() {
      const response = await apiRequest('addon-details', { method: 'POST', body });
      const created = dataOf<AddonOption | undefined>(response, OPTION_SAVE_FAILED);
      // The entry maps the old id to the new one. If stored option 12 was deleted elsewhere and is
      // created again as 57, the form learns that row 12 is now 57.
      if (created?.id) stored.set(row.id, created.id);
    }
    if (method === 'POST') await create();
    if (method === 'PUT') {
      const response = await apiRequest(`addon-details/${row.id}`, { method, body }).catch((error) => {
        if (!isAlreadyDeleted(error)) throw error;
      });
      // `response` is undefined if another user has deleted the option. In this case, create the option again.
      if (response) dataOf(response, OPTION_SAVE_FAILED);
      else await create();
    }
    if (method === 'DELETE') {
      await deleteOption(row.id);
      // Null tells `withStoredIds` to drop the row, so a retry does not delete the option a second
      // time.
      stored.set(row.id, null);
    }
  });
  // If an option fails, still wait for the other responses, so that the form knows what was saved.
  const failedSave = (await Promise.allSettled(saves)).find((step) => step.status === 'rejected');
  // The error carries the group id because, during a create, the form does not know it yet.
  // Without it, a retry would create the group again.
  if (failedSave) throw new PartlySavedError(failedSave.reason, groupId, stored);
}

export async function createAddon({ addon_details, ...body }: AddonGroupPayload) {
  // The group has to exist before its options are sent, since the body of each option contains the
  // group id.
  const group = recordOf<AddonGroup>(await apiRequest('addons', { method: 'POST', body }), 'Unable to create addon');
  // Removed rows were never part of this new group, so they are left out. The others are marked as
  // new, because a row with a numeric id would otherwise be sent as a PUT to the option it came
  // from.
  const rows = addon_details.filter((row) => row.status).map((row) => ({ ...row, isNew: true }));
  await saveOptions(group.id, rows);
  return group;
}

export async function updateAddon({ id, payload: { addon_details, ...body } }: { id: number; payload: AddonGroupPayload }) {
  // If the update of the group fails, the error leaves here before any option is changed.
  dataOf(await apiRequest(`addons/${id}`, { method: 'PUT', body }), 'Unable to update addon');
  await saveOptions(id, addon_details);
}

const deleteAddon = async (id: number) =>
  dataOf(await apiRequest(`addons/${id}`, { method: 'DELETE' }), 'Unable to delete addon');

export const useAddonsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: addonKeys.list(params), queryFn: () => fetchAddons(params) });
export const useDeleteAddonMutation = () => useWrite(deleteAddon, ADDONS_STALE);
