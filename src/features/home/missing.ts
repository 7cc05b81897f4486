import type { UseQueryResult } from '@tanstack/react-query';

type Query = Pick<UseQueryResult, 'data' | 'isLoading'>;

/** Whether the request has failed without any data. */
export const isMissing = ({ data, isLoading }: Query): boolean => data === undefined && !isLoading;

/** Shown for a missing number, because 0 would look like a real one. */
export const UNKNOWN = '–';

/** While the first response loads, numbers are 0. Make them pale, so that they do not look real. */
export const waiting = ({ isLoading }: Query) => isLoading && { opacity: 0.45 };
