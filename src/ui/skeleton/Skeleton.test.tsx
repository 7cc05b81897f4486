import { fireEvent, screen } from '@testing-library/react-native';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { renderKit } from '@/testing/renderKit';
import { SkeletonPage, SkeletonText } from './layouts';
import { Skeleton } from './Skeleton';

jest.mock('@/kit/hooks/useReducedMotion', () => ({ useReducedMotion: jest.fn(() => false) }));

const band = () => screen.queryByTestId('shimmer', { includeHiddenElements: true });
const layOut = (width: number) => fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });

test('a block shimmers once its width is known, unless the user prefers reduced motion', () => {
  renderKit(<Skeleton />);
  expect(band()).toBeNull();
  layOut(300.3);
  expect(band()).toHaveStyle({ width: 135, transform: [{ translateX: -135 }] });
  layOut(44);
  expect(band()).toHaveStyle({ width: 48 });
  jest.mocked(useReducedMotion).mockReturnValue(true);
  screen.rerender(<Skeleton />);
  expect(band()).toBeNull();
});

test.each([
  [1, ['100%']],
  [3, ['100%', '100%', '40%']],
])('in a text with %i lines, the last line is short, unless it is the only line', (lines, widths) => {
  renderKit(<SkeletonText lines={lines} lastLineWidth="40%" />);
  expect(screen.UNSAFE_getAllByType(Skeleton).map((block) => block.props.width)).toEqual(widths);
});

test('the placeholder of a page has the requested number of blocks', () => {
  renderKit(<SkeletonPage stats={0} sections={3} />);
  expect(screen.UNSAFE_getAllByType(Skeleton)).toHaveLength(3 * 2 + (4 + 3 + 3) * 4);
});
