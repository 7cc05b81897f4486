/*
 * Checks `Illustration` both before and after its lazily imported drawing arrives.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { Circle, Path } from 'react-native-svg';
import { renderKit } from '@/testing/renderKit';
import { Illustration } from './Illustration';

test('a drawing reserves its space before it has loaded, and `blob` sets only the colour of its backdrop', async () => {
  renderKit(<Illustration name="search" size={100} blob="#123456" />);
  expect(screen.root).toHaveStyle({ width: 100, height: 75 });
  // The backdrop is painted first, so it is the first path.
  const backdrop = await waitFor(() => screen.UNSAFE_getAllByType(Path)[0]);
  expect(backdrop.props.fill).toBe('#123456');
  // `Search` has one circle, the lens, which keeps the light palette's `blob`.
  const [lens] = screen.UNSAFE_getAllByType(Circle);
  expect(lens.props.fill).toBe('#ecebff');
});
