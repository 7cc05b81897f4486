import { createContext, type ReactElement, type ReactNode, type Ref, use } from 'react';
import {
  type RefreshControlProps,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/platform/input/KeyboardRoom';
import { Avatar } from './Badges';
import { IconButton } from './Button';
import { useUi } from './KitProvider';
import { Txt } from './Txt';

/** The height that a floating tab bar covers at the bottom of the screen. Set this where the tab bar is drawn. */
export const TabBarInsetProvider = createContext(0);
export const useTabBarInset = () => use(TabBarInsetProvider);

type ScreenProps = {
  header?: ReactNode;
  footer?: ReactNode;
  /** If this is false, the content does not scroll and has no padding. */
  scroll?: boolean;
  children?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  refreshControl?: ReactElement<RefreshControlProps>;
  scrollRef?: Ref<ScrollView>;
  onScroll?: ScrollViewProps['onScroll'];
  keyboardShouldPersistTaps?: ScrollViewProps['keyboardShouldPersistTaps'];
  style?: StyleProp<ViewStyle>;
};

export function Screen({
  header,
  footer,
  scroll = true,
  children,
  contentStyle,
  refreshControl,
  scrollRef,
  onScroll,
  keyboardShouldPersistTaps = 'handled',
  style,
}: ScreenProps) {
  const { color, space } = useUi();
  const tabBarInset = useTabBarInset();
  return (
    <KeyboardRoom style={[styles.fill, { backgroundColor: color.page }, style]}>
      {header}
      {scroll ? (
        <ScrollView
          ref={scrollRef}
          style={styles.fill}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps={keyboardShouldPersistTaps}
          refreshControl={refreshControl}
          onScroll={onScroll}
          scrollEventThrottle={onScroll && 32}
          contentContainerStyle={[{ paddingHorizontal: space.page, paddingBottom: 24 + tabBarInset }, contentStyle]}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={[styles.fill, contentStyle]}>{children}</View>
      )}
      {footer}
    </KeyboardRoom>
  );
}

type AppHeaderProps = {
  title?: string;
  titleLines?: number;
  subtitle?: string;
  onBack?: () => void;
  /** Initials at the start of the header. They are visible only if there is no back button. */
  avatarText?: string;
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

export function AppHeader({ title, titleLines = 1, subtitle, onBack, avatarText, right, style }: AppHeaderProps) {
  const { space } = useUi();
  return (
    <View style={[styles.header, { paddingHorizontal: space.page }, style]}>
      {onBack ? (
        <IconButton icon="chevron-left" label="Back" onPress={onBack} style={styles.start} />
      ) : (
        !!avatarText && <Avatar text={avatarText} style={styles.start} />
      )}
      <View style={styles.texts}>
        {!!title && (
          <Txt v="title" accessibilityRole="header" numberOfLines={titleLines}>
            {title}
          </Txt>
        )}
        {!!subtitle && (
          <Txt v="small" numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Txt>
        )}
      </View>
      {!!right && <View style={styles.right}>{right}</View>}
    </View>
  );
}

type BottomBarProps = {
  children?: ReactNode;
  /** Whether to leave room for the navigation bar of the device. */
  safeArea?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function BottomBar({ children, safeArea = false, style }: BottomBarProps) {
  const { color, space } = useUi();
  const inset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return (
    <View
      style={[
        {
          backgroundColor: color.page,
          paddingHorizontal: space.page,
          paddingTop: 10,
          paddingBottom: 14 + (safeArea ? inset : 0),
        },
        style,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12 },
  start: { marginRight: 12 },
  texts: { flex: 1, minWidth: 0 },
  subtitle: { marginTop: 2 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 8, marginLeft: 12 },
});
