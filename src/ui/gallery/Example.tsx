import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';

type Props = {
  /** The components in `children`. Their names are shown too, so that you can search the code for them. */
  of: { name: string } | { name: string }[];
  row?: boolean;
  children: ReactNode;
};

export function Example({ of, row, children }: Props) {
  return (
    <View style={styles.example}>
      <Txt v="tiny" selectable>
        {[of]
          .flat()
          .map(({ name }) => name)
          .join(', ')}
      </Txt>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  example: { gap: 4, marginTop: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  column: { gap: 12 },
});
