import type { UseQueryResult } from '@tanstack/react-query';

/** Stands for a figure that could not be loaded: a 0 would be taken for one. */
export const UNKNOWN = '–';

/** Figures stand at 0 until the first reply comes, and are pale so that nobody takes them for real. */
export const waiting = ({ isLoading }: Pick<UseQueryResult, 'isLoading'>) => isLoading && { opacity: 0.45 };
