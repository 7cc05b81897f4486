import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import '@/texts/stock/counts';
import { stockErrorMessage } from '../../errors';
import type { CountSaver } from './countSaver';

/** Says whether the typed counts are saved. */
export function SaveBar({ saver, isWritable }: { saver: CountSaver; isWritable: boolean }) {
  const t = useT();
  const locale = useLocale();
  const { color, radius } = useUi();
  const state = useStore(saver.store, (saverState) => saverState.state);
  const error = useStore(saver.store, (saverState) => saverState.error);
  const failed = state === 'error';
  const textColor = failed ? color.danger : state === 'saved' ? color.success : color.muted;
  const text = t(state === 'idle' && !isWritable ? 'opname.readOnly' : `opname.save.${state}`);
  return (
    <View
      accessibilityRole={failed ? 'alert' : undefined}
      accessibilityLiveRegion={failed ? 'polite' : undefined}
      style={[styles.bar, failed && { backgroundColor: color.dangerSoft, borderRadius: radius.inner }]}
    >
      <Icon name={failed ? 'alert-circle' : state === 'saving' ? 'upload-cloud' : 'cloud'} size={16} color={textColor} />
      <Txt v="small" color={textColor} numberOfLines={2} style={styles.filling}>
        {(failed && stockErrorMessage(error, locale)) || text}
      </Txt>
    </View>
  );
}

/** Also shows a failure, because the save bar may be scrolled out of view. */
export function SaveButton({ saver }: { saver: CountSaver }) {
  const t = useT();
  const state = useStore(saver.store, (saverState) => saverState.state);
  if (state === 'error') return <Button variant="danger" label={t('opname.save.retry')} onPress={saver.flushCounts} />;
  return state === 'pending' && <Button variant="surface" label={t('opname.save.now')} onPress={saver.flushCounts} />;
}

const styles = StyleSheet.create({
  // The bar is always two lines high, so that the fields below it do not move when the text changes.
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 12, paddingVertical: 4 },
  filling: { flex: 1 },
});
