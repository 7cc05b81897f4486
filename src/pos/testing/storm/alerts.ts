/** Replaces `platform/alert` while the storm test runs. */

type Listener = (title: string, message?: string) => void;
let listener: Listener = () => {};

export function onAlert(newListener: Listener) {
  listener = newListener;
}
export const showAlert: Listener = (title, message) => listener(title, message);
