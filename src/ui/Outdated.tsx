import { StyleSheet, View, type ViewProps } from 'react-native';

/** Fades content that still belongs to the previous period or filter. */
export const Outdated = ({ when, style, ...props }: ViewProps & { when: boolean }) => (
  <View {...props} style={[style, when && styles.outdated]} />
);

const styles = StyleSheet.create({ outdated: { opacity: 0.4 } });
