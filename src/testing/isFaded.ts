import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

/** Whether an element is faded because it shows outdated data. In tests, lists appear without an animation. */
export const isFaded = (shown: ReactTestInstance | null): boolean =>
  !!shown && (StyleSheet.flatten(shown.props.style)?.opacity === 0.4 || isFaded(shown.parent));
