/*
 * Holds the toasts and open modals in state and shares them through two contexts. One carries only
 * the stable show function, so a component calling useToast does not re-render when toasts come
 * and go; the other carries the changing lists and their actions. A toast is appended by show,
 * marked as leaving when its timer fires, and dropped from the list only by remove.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { ToastLayer } from './ToastLayer';
import { type Toast, type ToastStack, ToastStackContext, type ToastVariant } from './toastStack';

type ToastFunctions = {
  show: (toast: { message: string; variant?: ToastVariant; duration?: number }) => void;
  success: (message: string) => void;
  error: (message: string) => void;
  info: (message: string) => void;
  warning: (message: string) => void;
};

const ToastContext = createContext<ToastFunctions['show'] | null>(null);

export function ToastProvider({ children }: { children: ReactNode }) {
  const [toasts, setToasts] = useState<Toast[]>([]);
  const [modals, setModals] = useState<string[]>([]);

  // The state initializer keeps one set of functions and one id counter for the provider's
  // lifetime; recreating them per render would restart ids at 1.
  const [{ show, actions }] = useState(() => {
    let lastId = 0;
    const dismiss: ToastStack['dismiss'] = (id) =>
      setToasts((all) => all.map((toast) => (toast.id === id ? { ...toast, leaving: true } : toast)));
    const remove: ToastStack['remove'] = (id) => setToasts((all) => all.filter((toast) => toast.id !== id));
    const enterModal: ToastStack['enterModal'] = (modal) => {
      setModals((open) => [...open, modal]);
      // Filters by value, so names must be unique among open modals: closing one removes every
      // equal entry.
      return () => setModals((open) => open.filter((one) => one !== modal));
    };
    const show: ToastFunctions['show'] = ({ message, variant = 'info', duration = 3000 }) => {
      lastId += 1;
      const id = lastId;
      setToasts((all) => [...all, { id, message, variant }]);
      // The timer is not cancelled by an earlier remove; dismiss then matches no id and changes no
      // toast.
      setTimeout(() => dismiss(id), duration);
    };
    return { show, actions: { dismiss, remove, enterModal } };
  });

  const stack = useMemo(() => ({ toasts, modals, ...actions }), [toasts, modals, actions]);
  return (
    <ToastContext value={show}>
      <ToastStackContext value={stack}>
        {children}
        <ToastLayer />
      </ToastStackContext>
    </ToastContext>
  );
}

const signedInUserId = () => useAuthStore.getState().user?.id;

/** Returns the functions that show a toast. After another user has signed in, these functions show nothing. */
function toastsForUser(showToast: ToastFunctions['show']): ToastFunctions {
  const userId = signedInUserId();
  const show: ToastFunctions['show'] = (toast) => {
    // With user 7 captured, a toast shows while 7 is signed in or nobody is, but not once 8 is. If
    // nobody was signed in at capture, it always shows.
    if (!userId || userId === (signedInUserId() ?? userId)) showToast(toast);
  };
  return {
    show,
    success: (message) => show({ message, variant: 'success' }),
    error: (message) => show({ message, variant: 'error' }),
    info: (message) => show({ message, variant: 'info' }),
    warning: (message) => show({ message, variant: 'warning', duration: 5000 }),
  };
}

/** Returns the functions that show a toast. They never change, so effects can depend on them. */
export function useToast(): ToastFunctions {
  const show = use(ToastContext);
  if (!show) throw new Error('useToast must be used within a ToastProvider');
  return useMemo(() => toastsForUser(show), [show]);
}
