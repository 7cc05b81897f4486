import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

/** Whether an element, or a view around it, has the opacity that marks outdated data. */
export const isFaded = (element: ReactTestInstance | null): boolean =>
  !!element && (StyleSheet.flatten(element.props.style)?.opacity === 0.4 || isFaded(element.parent));
