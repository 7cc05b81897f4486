import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

/** Something is faded as long as it is outdated. The movement with which a list appears stands still in tests. */
export const isFaded = (shown: ReactTestInstance | null): boolean =>
  !!shown && (StyleSheet.flatten(shown.props.style)?.opacity === 0.4 || isFaded(shown.parent));
