import type { UseQueryResult } from '@tanstack/react-query';

type Query = Pick<UseQueryResult, 'data' | 'isLoading'>;

/** Nothing came, and nothing is on its way: the request failed. */
export const isMissing = ({ data, isLoading }: Query): boolean => data === undefined && !isLoading;

/** Stands for a figure that is missing: a 0 would be taken for one. */
export const UNKNOWN = '–';

/** Figures stand at 0 until the first reply comes, and are pale so that nobody takes them for real. */
export const waiting = ({ isLoading }: Query) => isLoading && { opacity: 0.45 };
