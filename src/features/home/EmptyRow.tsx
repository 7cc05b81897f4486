import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { Illustration } from '@/ui/illustrations/Illustration';
import type { IllustrationName } from '@/ui/illustrations/illustrationForIcon';

/** Shown in a tile that has no rows or has failed to load. */
export const EmptyRow = ({ art, text }: { art: IllustrationName; text: string }) => (
  <View style={styles.row}>
    <Illustration name={art} size={104} />
    <Txt v="muted" style={styles.text}>
      {text}
    </Txt>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
