/*
 * Checks when the animation of `FadeIn` starts again and how its delay is worked out.
 */
import { render, screen } from '@testing-library/react-native';
import { Animated, Text } from 'react-native';
import { FadeIn } from './FadeIn';

test('the animation plays at the start and when the key changes, and each list item starts later than the one before', () => {
  const timing = jest.spyOn(Animated, 'timing');
  const delays = () => timing.mock.calls.map(([, { delay }]) => delay);
  const item = (props: object) => (
    <FadeIn delay={10} {...props}>
      <Text>Kopi</Text>
    </FadeIn>
  );
  // The delay is 10 + 3 × 28 = 94 ms. The later change of `duration` alone starts no second
  // animation.
  render(item({ index: 3, replayKey: 1 }));
  screen.rerender(item({ index: 3, replayKey: 1, duration: 50 }));
  expect(delays()).toEqual([94]);
  const stop = jest.spyOn(timing.mock.results[0].value, 'stop');
  // Index 20 counts as 8, so the delay is 10 + 8 × 28 = 234 ms.
  screen.rerender(item({ index: 20, replayKey: 2 }));
  expect(stop).toHaveBeenCalled();
  expect(delays()).toEqual([94, 234]);
});
