import { createContext } from 'react';

export type ToastVariant = 'success' | 'error' | 'info' | 'warning';

export type Toast = {
  id: number;
  message: string;
  variant: ToastVariant;
  /** Whether the toast has already appeared. If another layer then shows the toast, the toast does not slide in again. */
  seen?: boolean;
  leaving?: boolean;
};

export type ToastStack = {
  toasts: Toast[];
  dismiss: (id: number) => void;
  remove: (id: number) => void;
  /** The open modals, the topmost last. Each modal covers what is rendered outside it. */
  modals: string[];
  /** Registers an open modal. Returns a function that removes the modal again. */
  enterModal: (modal: string) => () => void;
};

export const ToastStackContext = createContext<ToastStack | null>(null);
