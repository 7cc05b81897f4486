import { createContext } from 'react';

export type ToastVariant = 'success' | 'error' | 'info' | 'warning';

export type Toast = {
  id: number;
  message: string;
  variant: ToastVariant;
  /** Has come into view once. It does not rise again when another layer takes it over. */
  seen?: boolean;
  leaving?: boolean;
};

export type ToastStack = {
  toasts: Toast[];
  dismiss: (id: number) => void;
  remove: (id: number) => void;
  /** The open modals, the topmost last. Each hides what is drawn outside it. */
  modals: string[];
  /** Tells of an open modal; what it returns tells that the modal is gone. */
  enterModal: (modal: string) => () => void;
};

export const ToastStackContext = createContext<ToastStack | null>(null);
