/*
 * Draws the square plus button that the phone bar and the side rail share; each passes its own
 * size and the action to run.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/kit/icons/KitIcon';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { outline } from '@/pos/kit/outline';

type Props = { onPress: () => void; size: number; iconSize: number };

/** The button for a new sale, which is visible on every tab. */
export function NewSaleButton({ onPress, size, iconSize }: Props) {
  const ui = useUi();
  const { color, radius, glow } = ui;
  // The corners follow the theme's card radius up to 18: a radius of 12 stays 12, and 24 becomes
  // 18.
  const buttonStyle = { width: size, height: size, borderRadius: Math.min(18, radius.card), backgroundColor: color.primary };
  return (
    <Tap
      accessibilityLabel="New sale"
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.button, buttonStyle, glow, outline(ui)]}
    >
      <Icon icon="plus" size={iconSize} color={color.onPrimary} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.94 }] },
});
