/*
 * Checks how a picture falls back from its smaller copy to the full file.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppImage } from './AppImage';

const full = { uri: 'https://storage.korvanta.shop/media/cake__v.png' };
const shownUri = () => screen.getByLabelText('Kue').props.source[0].uri;

test('if a smaller copy is missing, the full picture is shown, and the copy is not requested again', () => {
  const onError = jest.fn();
  const picture = <AppImage source={full} displayWidth={48} alt="Kue" onError={onError} />;
  render(picture);
  expect(shownUri()).toMatch(/__w320\.jpg$/);
  // The first error concerns the copy, so the component handles it and the caller hears nothing.
  // The second concerns the full picture, which has no fallback.
  fireEvent(screen.getByLabelText('Kue'), 'error', { nativeEvent: { error: '404' } });
  expect([shownUri(), onError.mock.calls.length]).toEqual([full.uri, 0]);
  fireEvent(screen.getByLabelText('Kue'), 'error', { nativeEvent: { error: '404' } });
  expect(onError).toHaveBeenCalledTimes(1);
  // The list of missing copies belongs to the module, so it outlives the unmounted component.
  screen.unmount();
  render(picture);
  expect(shownUri()).toBe(full.uri);
});
