import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { statusLabel, statusTone } from './codes';

export function NameAndStatus({ status, children }: { status: string; children: ReactNode }) {
  const locale = useLocale();
  return (
    <View style={styles.row}>
      <Txt v="bodyBold" numberOfLines={2} style={styles.name}>
        {children}
      </Txt>
      <StatusChip label={statusLabel(locale, status)} tone={statusTone(status)} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8 }, name: { flex: 1 } });
