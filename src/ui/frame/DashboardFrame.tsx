import { type ReactNode, useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getCurrentRoute } from '@/core/i18n/routeTable';
import { useTheme } from '@/core/theme/themeColors';
import { MarksContext } from '@/kit/marks';
import { KeyboardRoom } from '@/platform/input/KeyboardRoom';
import { CountBusyFieldContext, HasBusyFieldContext, useBusyFields } from '@/ui/hooks/useBusyFields';
import { useMarks } from '@/ui/hooks/useMarks';
import { VStack } from '@/ui/primitives/Stacks';
import { ThemedView } from '@/ui/primitives/Themed';
import { TAB_BAR_SPACE } from './bottomTabs';
import { PageHeader } from './PageHeader';
import { PlatformNoticeBanner } from './PlatformNoticeBanner';
import { useScreenPath } from './useScreenPath';

type Props = {
  children?: ReactNode;
  fullWidth?: boolean;
  /** If this is false when the page opens, the content fills the page and needs its own scroll view. */
  scrollEnabled?: boolean;
  showHeader?: boolean;
  /** Ignores taps on the content during a save, because the save would not include new input. */
  isSaving?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  footer?: ReactNode;
  /** A floating button at the bottom right. */
  fab?: ReactNode;
};

/** The frame of a dashboard page: header, notices, scrolling, and room for the bars at the bottom. */
export function DashboardFrame({
  children,
  fullWidth,
  scrollEnabled = true,
  showHeader = true,
  isSaving = false,
  refreshing = false,
  onRefresh,
  footer,
  fab,
}: Props) {
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const { inTabBar } = getCurrentRoute(useScreenPath());
  // Keep the `ScrollView` if the page stops scrolling later, because its removal would reset the state of the content.
  const [hasScrollView, setHasScrollView] = useState(scrollEnabled);
  if (scrollEnabled && !hasScrollView) setHasScrollView(true);
  const { scrollRef, marks } = useMarks();
  const { countBusyField, hasBusyField } = useBusyFields();
  const content = (
    <VStack
      space="sm"
      style={[styles.content, !fullWidth && styles.column, !hasScrollView && styles.filling, isSaving && styles.still]}
    >
      <PlatformNoticeBanner />
      <MarksContext value={marks}>
        <CountBusyFieldContext value={countBusyField}>
          <HasBusyFieldContext value={hasBusyField}>{children}</HasBusyFieldContext>
        </CountBusyFieldContext>
      </MarksContext>
    </VStack>
  );
  const edgePadding = { paddingTop: showHeader ? insets.top : 0, paddingLeft: insets.left, paddingRight: insets.right };

  return (
    <KeyboardRoom style={[styles.page, { backgroundColor: theme.background }, edgePadding]}>
      {showHeader && (
        <ThemedView style={styles.header}>
          <View style={styles.column}>
            <PageHeader />
          </View>
        </ThemedView>
      )}
      {hasScrollView ? (
        <ScrollView
          ref={scrollRef}
          scrollEnabled={scrollEnabled}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{ paddingBottom: bottomPadding(inTabBar, !!(footer || fab)) + insets.bottom }}
          refreshControl={
            onRefresh && (
              <RefreshControl
                enabled={scrollEnabled}
                refreshing={refreshing}
                onRefresh={onRefresh}
                tintColor={theme.accent}
                colors={[theme.accent]}
                progressBackgroundColor={theme.backgroundElement}
              />
            )
          }
        >
          {content}
        </ScrollView>
      ) : (
        <View style={[styles.filling, { paddingBottom: inTabBar ? TAB_BAR_SPACE : 0 }]}>{content}</View>
      )}
      {footer ? (
        <View style={[styles.footer, { bottom: inTabBar ? TAB_BAR_SPACE - 14 + insets.bottom : 0 }]}>
          <MarksContext value={marks}>
            <HasBusyFieldContext value={hasBusyField}>{footer}</HasBusyFieldContext>
          </MarksContext>
        </View>
      ) : null}
      {fab ? (
        <View style={[styles.fab, { bottom: inTabBar ? TAB_BAR_SPACE + 12 + insets.bottom : 16 + Math.max(insets.bottom, 8) }]}>
          {fab}
        </View>
      ) : null}
    </KeyboardRoom>
  );
}

/** Returns the padding below the content, so that the user can scroll the end of the content above the floating bars. */
function bottomPadding(inTabBar: boolean, hasBar: boolean): number {
  if (inTabBar) return TAB_BAR_SPACE + (hasBar ? 92 : 16);
  return hasBar ? 112 : 32;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { zIndex: 1 },
  column: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 16 },
  content: { paddingTop: 4 },
  filling: { flex: 1, minHeight: 0 },
  still: { pointerEvents: 'none' },
  footer: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
  fab: { position: 'absolute', left: 16, right: 16, alignItems: 'flex-end', pointerEvents: 'box-none', zIndex: 2 },
});
