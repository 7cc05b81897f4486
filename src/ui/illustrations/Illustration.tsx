import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import type { IllustrationName } from './illustrationForIcon';

/** Replaces a drawing that cannot be loaded. Otherwise, the page that reports a lost connection could fail too. */
const NoDrawing = () => <></>;

/** Loads with the first illustration, because the drawings and the SVG renderer are large. */
const Drawing = lazy(() => import('./Drawing').catch(() => ({ default: NoDrawing })));

type Props = {
  name: IllustrationName;
  /** The width. The height is three quarters of the width. */
  size?: number;
  /** The colour of the backdrop, if the default would not stand out. */
  blob?: string;
};

/** A decorative picture for empty pages, errors and introductions. */
export function Illustration({ name, size = 160, blob }: Props) {
  return (
    <View aria-hidden style={{ width: size, height: size * 0.75, alignSelf: 'center', pointerEvents: 'none' }}>
      <Suspense fallback={null}>
        <Drawing name={name} blob={blob} />
      </Suspense>
    </View>
  );
}
