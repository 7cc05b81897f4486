/*
 * Drives the message box through fakes of the system's box and of the app state, with helpers that
 * read the latest recorded call.
 */
import { Alert, AppState } from 'react-native';

/**
 * The spy must exist before the module is loaded, because the module registers its listener while
 * loading. That is why `requireActual` follows here instead of an import at the top.
 */
const listen = jest.spyOn(AppState, 'addEventListener');
const { showAlert } = jest.requireActual<typeof import('./alert')>('./alert');
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const box = () => alert.mock.lastCall!.slice(0, 2);
const tapOk = () => alert.mock.lastCall![2]![0].onPress!();
const returnToApp = () => listen.mock.lastCall![1]('active');

test('a message box repeats the unread texts of the box that it replaces, but no text twice and no read text', () => {
  showAlert('Signed out', 'Your session has expired.');
  showAlert('No answer');
  showAlert('No answer');
  expect(box()).toEqual(['Signed out', 'Your session has expired.\n\nNo answer']);
  tapOk();
  showAlert('Order failed', 'Sold out.');
  expect(box()).toEqual(['Order failed', 'Sold out.']);
  // The unread texts live in the module, so each test must end with a tap on "OK".
  tapOk();
});

test('a box that was opened behind another app is shown once when the user returns', () => {
  showAlert('Order failed', 'Sold out.');
  alert.mockClear();
  returnToApp();
  expect(box()).toEqual(['Order failed', 'Sold out.']);
  tapOk();
  returnToApp();
  expect(alert).toHaveBeenCalledTimes(1);
});
