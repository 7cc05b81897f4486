import { Alert } from 'react-native';

const { showAlert } = jest.requireActual<typeof import('./alert')>('./alert');
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const box = () => alert.mock.lastCall!.slice(0, 2);

test('a box that takes the place of an unread one says both, each once; one that was read is not said again', () => {
  showAlert('Signed out', 'Your session has expired.');
  showAlert('No answer');
  showAlert('No answer');
  expect(box()).toEqual(['Signed out', 'Your session has expired.\n\nNo answer']);
  alert.mock.lastCall![2]![0].onPress!();
  showAlert('Order failed', 'Sold out.');
  expect(box()).toEqual(['Order failed', 'Sold out.']);
});
