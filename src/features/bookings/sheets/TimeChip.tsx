import { StyleSheet } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { useFill } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type Props = { label: string; note?: string; active: boolean; disabled: boolean; onPress: () => void };

/** A button for a time or session in the `RescheduleSheet`. */
export function TimeChip({ label, note, active, disabled, onPress }: Props) {
  const { color, radius, liftSm, border } = useUi();
  const fill = useFill();
  return (
    <Tap
      accessibilityRole="button"
      accessibilityLabel={note ? `${label}, ${note}` : label}
      accessibilityState={{ selected: active, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.chip,
        { borderRadius: radius.inner, backgroundColor: active ? color.ink : fill },
        !active && liftSm,
        border,
        disabled && styles.disabled,
      ]}
    >
      <Txt v="smallBold" color={active ? color.onInk : color.text}>
        {label}
      </Txt>
      {!!note && (
        <Txt v="tiny" color={active ? color.inkMuted : color.muted}>
          {note}
        </Txt>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  chip: {
    // Make buttons with short texts equally wide, so that they form three columns.
    minWidth: '31%',
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.45 },
});
