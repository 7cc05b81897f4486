import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import type { IllustrationName } from './illustrationForIcon';

/**
 * The drawings and the vector renderer come with the first one that is shown. Its place is kept free meanwhile, and for good
 * where they cannot be fetched: the page that says so would fail otherwise.
 */
const Drawing = lazy(() => import('./Drawing').catch(() => ({ default: () => <></> })));

type Props = {
  name: IllustrationName;
  /** The width; the height is three quarters of it. */
  size?: number;
  /** The colour of the backdrop, where the usual one would not stand out. */
  blob?: string;
};

/** A small decorative picture for empty, failed and welcoming pages. */
export function Illustration({ name, size = 160, blob }: Props) {
  return (
    <View aria-hidden style={{ width: size, height: size * 0.75, alignSelf: 'center', pointerEvents: 'none' }}>
      <Suspense fallback={null}>
        <Drawing name={name} blob={blob} />
      </Suspense>
    </View>
  );
}
