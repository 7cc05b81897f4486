/*
 * Renders one category chip, with its look taken from the `CHIP_STYLES` table. The active chip
 * shows the label for all categories, while the others show a bar of the given `placeholder`
 * width.
 */
import { View } from 'react-native';
import type { MockProps } from '../../../theme/records';
import { HardShadow, Line } from '../../boxes';
import { Label } from '../../elements';
import { kindOf } from '../../kinds';
import { styles } from '../../styles';
import { CHIP_STYLES, defaultChipStyle } from './chipStyles';

/** A bar that stands for the name of a category that is not selected. */
export const ChipBar = (props: { color: string; width: number }) => <Line height={2} align="center" {...props} />;

export function SfChip({ m, main, ctx, active, placeholder }: MockProps & { active: boolean; placeholder: number }) {
  const style = kindOf(CHIP_STYLES, m.components.chips, defaultChipStyle)(m, main);
  const { fill, border, ink, box, shadow } = active ? style.active : style.other;
  // Order matters here: the state's `box` overrides the shared one, and the colours come last.
  const chip = (
    <View style={[styles.chip, style.box, box, { backgroundColor: fill, borderColor: border }]}>
      {active ? (
        <Label
          font={style.bold ? m.headingFont : m.bodyFont}
          size={5.5}
          color={ink}
          upper={m.upperLabels}
          style={m.upperLabels && styles.upperTracked}
        >
          {ctx.labels.all}
        </Label>
      ) : (
        <ChipBar color={ink} width={placeholder} />
      )}
    </View>
  );
  // A look without `shadow` returns the bare chip, with no wrapper around it.
  return shadow ? (
    <HardShadow offset={shadow} radius={m.radius.chip}>
      {chip}
    </HardShadow>
  ) : (
    chip
  );
}
