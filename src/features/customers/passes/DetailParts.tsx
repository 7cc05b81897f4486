import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';

export const DetailSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Divider style={styles.divider} />
    <Txt v="label" accessibilityRole="header">
      {title}
    </Txt>
    {children}
  </View>
);

export const DetailLine = ({ text, bold, children }: { text: string; bold?: boolean; children: ReactNode }) => (
  <View style={styles.line}>
    <Txt v={bold ? 'smallBold' : 'small'} style={styles.text}>
      {text}
    </Txt>
    {children}
  </View>
);

export const DetailButtons = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>;

const styles = StyleSheet.create({
  section: { gap: 8 },
  divider: { marginVertical: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
