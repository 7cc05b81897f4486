import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import '@/texts/fields';
import { CrudField } from './CrudField';

type Props = {
  label: string;
  colors: string[];
  value: string | null;
  onChange: (color: string) => void;
  error?: string | null;
};

/** Lets the user choose one of a few colours. If `value` is not in `colors`, `value` is shown first. */
export function ColorField({ label, colors, value, onChange, error }: Props) {
  const t = useT();
  const ui = useUi();
  const chosenColor = value?.toUpperCase();
  const shownColors = !value || colors.some((color) => color === chosenColor) ? colors : [value, ...colors];
  return (
    <CrudField label={label} error={error}>
      <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.row}>
        {shownColors.map((color) => {
          const checked = color.toUpperCase() === chosenColor;
          return (
            <Tap
              key={color}
              accessibilityRole="radio"
              accessibilityLabel={t('fields.color', { color })}
              accessibilityState={{ checked }}
              hitSlop={{ top: 4, bottom: 4 }}
              onPress={() => onChange(color)}
              style={[styles.ring, { borderColor: checked ? ui.color.text : 'transparent' }]}
            >
              <View style={[styles.swatch, { backgroundColor: color }]}>
                {checked && <Icon name="check" size={16} color="#FFFFFF" />}
              </View>
            </Tap>
          );
        })}
      </View>
    </CrudField>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  ring: { flex: 1, maxWidth: 40, aspectRatio: 1, padding: 2, borderWidth: 2, borderRadius: 20 },
  swatch: { flex: 1, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
});
