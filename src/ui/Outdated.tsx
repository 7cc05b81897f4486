import { StyleSheet, View, type ViewProps } from 'react-native';

/** What is kept of another period or filter: in sight until the next has come, but not to be taken for it. */
export const Outdated = ({ when, style, ...props }: ViewProps & { when: boolean }) => (
  <View {...props} style={[style, when && styles.outdated]} />
);

const styles = StyleSheet.create({ outdated: { opacity: 0.4 } });
