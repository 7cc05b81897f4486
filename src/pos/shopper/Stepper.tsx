import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { useTranslate } from '@/pos/language/useTranslate';

type Props = {
  /** The name of what is counted, for screen readers. */
  name: string;
  count: number;
  min: number;
  onStep: (step: 1 | -1) => void;
  /** Set this to show a delete button instead of the minus button at the lowest count. */
  onDelete?: () => void;
};

export function Stepper({ name, count, min, onStep, onDelete }: Props) {
  const t = useTranslate();
  const isAtMin = count <= min;
  return (
    <View style={styles.row}>
      {isAtMin && onDelete ? (
        <IconButton size={36} variant="danger" icon="trash-2" label={`${t('Remove')} ${name}`} onPress={onDelete} />
      ) : (
        <IconButton
          size={36}
          variant="soft"
          icon="minus"
          label={`${t('Decrease')} ${name}`}
          disabled={isAtMin}
          onPress={() => onStep(-1)}
        />
      )}
      <Txt v="bodyBold" style={styles.count}>
        {count}
      </Txt>
      <IconButton size={36} variant="primary" icon="plus" label={`${t('Increase')} ${name}`} onPress={() => onStep(1)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  count: { minWidth: 24, textAlign: 'center' },
});
