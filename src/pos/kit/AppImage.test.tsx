import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppImage } from './AppImage';

const full = { uri: 'https://storage.korvanta.shop/media/cake__v.png' };
const shown = () => screen.getByLabelText('Kue').props.source[0].uri;

test('if a smaller copy is missing, the full picture is shown, and the copy is not requested again', () => {
  const failed = jest.fn();
  const picture = <AppImage source={full} displayWidth={48} alt="Kue" onError={failed} />;
  render(picture);
  expect(shown()).toMatch(/__w320\.jpg$/);
  fireEvent(screen.getByLabelText('Kue'), 'error', { nativeEvent: { error: '404' } });
  expect([shown(), failed.mock.calls.length]).toEqual([full.uri, 0]);
  fireEvent(screen.getByLabelText('Kue'), 'error', { nativeEvent: { error: '404' } });
  expect(failed).toHaveBeenCalledTimes(1);
  screen.unmount();
  render(picture);
  expect(shown()).toBe(full.uri);
});
