/*
 * Shows a number between a minus and a plus button, and reports the wanted number through
 * `onChange`. It keeps no state, so the number on the screen changes only when the parent passes a
 * new `value`.
 */
import { Icon } from '@/kit/icons/Glyph';
import { useThemeLook } from '@/pos/theme/active';
import { onPrimary } from '@/pos/theme/fills';
import { BW, C, F } from '@/pos/theme/mapping';
import { HStack } from '@/pos/ui/Box';
import { PressableBox } from '@/pos/ui/Button';
import { Text } from '@/pos/ui/native';

type Props = { value: number; max: number; onChange: (value: number) => void; lessLabel: string; moreLabel: string };

const BUTTON_PROPS = { w: '40px', h: '40px', rounded: 'lg', alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The range is 1 to `max`, both included, and is kept only by disabling the buttons: with `max`
 * 24, plus stops at 24. A `value` outside the range is shown as it is, so the parent must reset it
 * when `max` shrinks.
 */
export function LabelStepper({ value, max, onChange, lessLabel, moreLabel }: Props) {
  const primary = useThemeLook((look) => look.primary);
  const textColor = C('#101828', 'fg');
  return (
    <HStack alignItems="center">
      <PressableBox
        {...BUTTON_PROPS}
        borderWidth={BW(1)}
        borderColor={C('#D0D5DD', 'bd')}
        accessibilityLabel={lessLabel}
        isDisabled={value <= 1}
        onPress={() => onChange(value - 1)}
      >
        <Icon name="minus" size={16} color={textColor} />
      </PressableBox>
      <Text style={{ minWidth: 38, textAlign: 'center', fontFamily: 'Lato-Bold', fontSize: F(14), color: textColor }}>
        {value}
      </Text>
      <PressableBox
        {...BUTTON_PROPS}
        bg={primary}
        accessibilityLabel={moreLabel}
        isDisabled={value >= max}
        onPress={() => onChange(value + 1)}
      >
        <Icon name="plus" size={16} color={onPrimary(primary)} />
      </PressableBox>
    </HStack>
  );
}
