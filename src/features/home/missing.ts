import type { UseQueryResult } from '@tanstack/react-query';

type Query = Pick<UseQueryResult, 'data' | 'isLoading'>;

/** Whether the request has failed without any data. */
export const isDataMissing = ({ data, isLoading }: Query): boolean => data === undefined && !isLoading;

/** Shown instead of a missing number, because 0 would look like a real number. */
export const UNKNOWN = '–';

/** Makes numbers pale while the first response loads, because they are still 0 and would look real. */
export const loadingStyle = ({ isLoading }: Pick<Query, 'isLoading'>) => isLoading && { opacity: 0.45 };
