import { Children, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Places short fields next to each other, or below each other on a narrow screen. */
export const FieldRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.toArray(children)
      .filter((child) => isValidElement(child))
      .map((child) => (
        <View key={child.key} style={styles.field}>
          {child}
        </View>
      ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  field: { flexGrow: 1, flexBasis: 130, minWidth: 0 },
});
