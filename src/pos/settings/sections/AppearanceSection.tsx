import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Field, Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { isValidHexColor } from '@/pos/data/tillColor';
import { say } from '@/pos/language/current';
import { Block } from '../blocks';
import { PosThemeInfo } from '../PosThemeInfo';
import { applyPrimaryColor } from '../tillAppearance';

const PRESETS = ['#1F2937', '#0F766E', '#1D4ED8', '#4744FD', '#312E81', '#BE123C', '#6D28D9'];
const BRIEF_PRESETS = PRESETS.filter((preset) => preset !== '#4744FD');

export const ColorDot = ({ color, size = 18 }: { color: string; size?: number }) => (
  <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }} />
);

/** Shows the shop's theme and the colour of this till. */
export function AppearanceSection({ brief }: { brief?: boolean }) {
  const { color } = useUi();
  const primary = useGlobalStore(({ state }) => state.color.primary).toUpperCase();
  const shopColor = useUserStore(({ user }) => user.shop?.main_color);
  const dashboardColor = shopColor && isValidHexColor(shopColor) ? shopColor.toUpperCase() : undefined;
  const [typed, setTyped] = useState(primary);
  const apply = (text: string) => setTyped(applyPrimaryColor(text) ?? typed);
  const applyDashboardColor = () =>
    dashboardColor
      ? apply(dashboardColor)
      : PosAlerts.info('shop.main_color from dashboard is not a valid HEX color.', 'Theme Color');

  return (
    <>
      <Block>
        <PosThemeInfo primaryColor={primary} label={<Txt v="label">POS Theme</Txt>} />
      </Block>
      <Block
        title="Theme Color"
        subtitle={
          brief
            ? 'Keep the POS look consistent and easier for your team to use.'
            : 'The main color of buttons, highlights and the sales card.'
        }
      >
        <Field
          label="Dashboard Color"
          hint={dashboardColor ? `${say('shop.main_color')}: ${dashboardColor}` : 'shop.main_color is unavailable'}
        >
          <View style={styles.row}>
            <ColorDot color={dashboardColor ?? color.track} size={32} />
            <Button size="sm" variant="soft" label="Use Dashboard Color" onPress={applyDashboardColor} />
          </View>
        </Field>
        <Field label="Primary Color Presets">
          <View style={styles.presets}>
            {(brief ? BRIEF_PRESETS : PRESETS).map((preset) => (
              <Tap
                key={preset}
                accessibilityLabel={preset}
                accessibilityState={{ selected: preset === primary }}
                onPress={() => apply(preset)}
                style={[styles.preset, { borderColor: preset === primary ? color.text : 'transparent' }]}
              >
                <ColorDot color={preset} size={32} />
              </Tap>
            ))}
          </View>
        </Field>
        <Field label="Custom HEX" style={styles.last}>
          <View style={styles.row}>
            <Input
              value={typed}
              onChangeText={(text) => setTyped(text.toUpperCase())}
              placeholder="#1F2937"
              autoCapitalize="characters"
              autoCorrect={false}
              left={<ColorDot color={isValidHexColor(typed) ? typed : color.track} />}
              boxStyle={styles.grows}
            />
            <Button label="Apply" onPress={() => apply(typed)} />
          </View>
        </Field>
      </Block>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  presets: { flexDirection: 'row', flexWrap: 'wrap', gap: 1 },
  preset: { padding: 2, borderWidth: 2, borderRadius: 20 },
  grows: { flex: 1 },
  last: { marginBottom: 0 },
});
