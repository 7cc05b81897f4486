import { isBadDay } from '@/lib/time/dates';
import type { TransferListFilters } from '../records';

/** The filters of `TransferFilterSheet`. Dates are texts as typed. */
export type FilterValues = Required<Omit<TransferListFilters, 'status' | 'search'>>;

export const NO_FILTERS = { from_branch_id: null, to_branch_id: null, date_from: '', date_to: '' };

export const countChosen = ({ date_field, ...chosen }: FilterValues): number => Object.values(chosen).filter(Boolean).length;

/** Returns the filters to send. Leaves out both dates while one of them is incomplete or invalid. */
export const filtersOf = (choices: FilterValues): TransferListFilters =>
  [choices.date_from, choices.date_to].some(isBadDay) ? { ...choices, date_from: '', date_to: '' } : choices;
