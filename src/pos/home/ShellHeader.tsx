/*
 * Shows the shop's mark, title and subtitle, with buttons for leaving, settings and alerts. It is
 * memoized, so it renders again for changed props, window size or theme, and callers should pass
 * stable callbacks.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { useTablet } from '@/pos/kit/useTablet';
import { ShopMark } from './ShopMark';

/**
 * Counts only on a phone with the back button: a width of 360 then hides the logo, while 390 keeps
 * it. Without that button the logo stays at any width.
 */
const MIN_WIDTH_WITH_LOGO = 380;

/**
 * Leaving out onSettings or onExit also removes its button.
 */
type Props = {
  title: string;
  subtitle?: string;
  shopName?: string | null;
  logo?: string | null;
  unreadCount: number;
  onAlerts: () => void;
  onSettings?: () => void;
  /** Returns to the dashboard. */
  onExit?: () => void;
};

/** The header above every tab. */
export const ShellHeader = memo(function ShellHeader({ title, subtitle, shopName, logo, unreadCount, ...actions }: Props) {
  const { onAlerts, onSettings, onExit } = actions;
  const { space } = useUi();
  const { width } = useWindowDimensions();
  // On a phone, the button back to the dashboard takes space: the title is smaller, and narrow phones leave out the logo.
  const crowded = !useTablet() && !!onExit;
  return (
    <View style={[styles.row, { paddingHorizontal: space.page }]}>
      {onExit && <IconButton icon="arrow-left" label="Back to Dashboard" onPress={onExit} />}
      {(!crowded || width >= MIN_WIDTH_WITH_LOGO) && <ShopMark logo={logo} shopName={shopName} />}
      <View style={styles.texts}>
        <Txt
          v={crowded ? 'heading' : 'title'}
          accessibilityRole="header"
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.75}
        >
          {title}
        </Txt>
        {!!subtitle && (
          <Txt v="small" numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Txt>
        )}
      </View>
      {onSettings && <IconButton icon="settings" label="Settings" onPress={onSettings} />}
      <IconButton icon="bell" label="Alerts" badge={unreadCount} onPress={onAlerts} />
    </View>
  );
});

/**
 * The texts take the width left between the logo and the buttons, so a long title shrinks to 75%
 * at most and is then cut, instead of pushing the buttons away.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 10 },
  texts: { flex: 1, minWidth: 0, marginLeft: 4 },
  subtitle: { marginTop: 2 },
});
