import type { QueryKey } from '@tanstack/react-query';
import { r18ErrorMessage } from './errorTexts';
import { useWriteWithErrorText } from './errorTranslator';

/** Like `useWrite`, for requests that use `r18Call`. The message of an error is our text for its error code. */
export const useR18Write = <Input extends unknown[], Result>(
  write: (...input: Input) => Promise<Result>,
  staleKeys: readonly QueryKey[],
) => useWriteWithErrorText(write, staleKeys, r18ErrorMessage);
