/*
 * Builds the function that turns failed wholesale requests into localized messages.
 */
import { refusalWords } from '@/core/api/refusalWords';
import '@/texts/catalogue/wholesale';

export const wholesaleErrorMessage = refusalWords({
  forbidden: 'wholesale.error.forbidden',
  generic: 'wholesale.error.generic',
});
