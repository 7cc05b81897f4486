/** Stands in for the device's message box. */

type Listener = (title: string, message?: string) => void;
let listener: Listener = () => {};

export function onAlert(hear: Listener) {
  listener = hear;
}
export const showAlert: Listener = (title, message) => listener(title, message);
