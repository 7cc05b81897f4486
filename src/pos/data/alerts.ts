import { showAlert } from '@/platform/alert';
import { showToast } from '@/platform/toast';
import { translateText } from '@/pos/phrases/translate';
import { useGlobalStore } from './globalState';
import type { PosRequestError, PosResponse } from './request';

/** Translates the texts of alerts and toasts. The JSX runtime of the till translates only texts that components render. */
const inLanguage = <T>(text: T): T => translateText(text, useGlobalStore.getState().state.language);

type Failure = Pick<PosRequestError, 'response'> & { message?: string };

export const PosAlerts = {
  error: (message: string, title = 'Something went wrong') => showAlert(inLanguage(title), inLanguage(message)),
  /** Shows a message. If there is no title, the message is the title of the alert. */
  info: (message: string, title?: string) =>
    title ? showAlert(inLanguage(title), inLanguage(message)) : showAlert(inLanguage(message)),
  apiErrorMessage: (
    response?: PosResponse | null,
    error?: Failure | null,
    fallback = 'Please check your connection and try again.',
  ): string => response?.message || error?.response?.data?.message || error?.message || fallback,
  /** Whether the back end refused the request. If it did, a retry would fail too. */
  isServerRejection: (error?: Failure | null): boolean => {
    const status = error?.response?.status ?? 0;
    return status >= 400 && status < 500 && ![401, 408, 429].includes(status);
  },
};

export const showShortToast = (value: unknown) => showToast(String(inLanguage(value)));
