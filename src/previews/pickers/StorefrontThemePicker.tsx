/*
 * Shows the storefront themes in titled groups inside one grid, so that a single radio group spans
 * all the headings. The theme that is chosen when the picker mounts gets its preview first and can
 * report its position, so that the caller can scroll to it. A later choice comes back through
 * `value` and changes only which card is selected. While full previews are unavailable, their
 * buttons are disabled and a hint appears below the grid.
 */
import '@/texts/themes';
import { Fragment, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import type { StorefrontThemeId } from '@/lib/shop/themeIds';
import { StorefrontMockup } from '../mock/StorefrontMockup';
import { styles as mockStyles } from '../mock/styles';
import { STOREFRONT_THEME_GROUPS } from '../theme/catalogue';
import { STOREFRONT_THEMES } from '../theme/storefrontPresets';
import { type PreviewShop, useMockContexts } from './mockContext';
import { PresetCard, useStableCallback } from './PresetCard';
import { ThemeGroup } from './ThemeGroup';

type Props = PreviewShop & {
  value: string;
  onChange: (id: StorefrontThemeId) => void;
  onPreview: (id: StorefrontThemeId) => void;
  previewAvailable: boolean;
  /** Scroll to `y`, the position of the theme that was chosen when the picker opened. */
  onChosenAt?: (y: number) => void;
};

/**
 * A card finds its entry in `contexts` by its position in this flat list. The type is `string[]`
 * so that `indexOf` accepts any stored `value`, even one that is not a theme.
 */
const ORDER: string[] = STOREFRONT_THEME_GROUPS.flatMap((group) => group.ids);

export function StorefrontThemePicker({ value, onChange, onPreview, previewAvailable, onChosenAt, ...shop }: Props) {
  const { locale } = shop;
  // Kept in state so that a later choice changes neither the order of the previews nor the card
  // that reports its position. An unknown `value` gives -1: no card then reserves an exact height
  // or reports, and the previews start from the top.
  const [initialIndex] = useState(() => ORDER.indexOf(value));
  const contexts = useMockContexts(shop, ORDER.length, initialIndex);
  // Here `y` counts from the top of the grid, which is the parent of the cards, not from the top
  // of the page.
  const reportPosition = useStableCallback(({ nativeEvent }: LayoutChangeEvent) => onChosenAt?.(nativeEvent.layout.y));
  const choose = useStableCallback(onChange);
  const preview = useStableCallback(onPreview);
  return (
    <View style={styles.picker}>
      <ThemeGroup
        title={t(locale, 'shopProfile.theme.storefrontTitle')}
        hint={t(locale, 'shopProfile.theme.storefrontHint')}
        wideColumns={4}
        wideFrom={600}
      >
        {(width) =>
          STOREFRONT_THEME_GROUPS.map((group, index) => (
            <Fragment key={group.id}>
              <GroupHeading title={t(locale, group.labelKey)} first={index === 0} />
              {group.ids.map((id) => (
                <PresetCard
                  key={id}
                  id={id}
                  preset={STOREFRONT_THEMES[id]}
                  Mockup={StorefrontMockup}
                  aspect={mockStyles.sfFrame.aspectRatio}
                  context={contexts[ORDER.indexOf(id)]}
                  // The cards above the chosen one must not change their height, because the chosen card would move.
                  exactHeight={ORDER.indexOf(id) < initialIndex}
                  // The first two themes are in the first row, which needs no scrolling.
                  onLayout={initialIndex > 1 && id === ORDER[initialIndex] ? reportPosition : undefined}
                  locale={locale}
                  width={width}
                  selected={value === id}
                  onChange={choose}
                  onPreview={preview}
                  previewAvailable={previewAvailable}
                />
              ))}
            </Fragment>
          ))
        }
      </ThemeGroup>
      {!previewAvailable && <Txt v="small">{t(locale, 'shopProfile.theme.previewNeedsUsername')}</Txt>}
    </View>
  );
}

/**
 * The heading is an item of the same wrapping row as the cards, and its full width forces it onto
 * a line of its own.
 */
function GroupHeading({ title, first }: { title: string; first: boolean }) {
  const theme = useTheme();
  return (
    <View style={[styles.heading, !first && { marginTop: 8 }]}>
      <Txt v="label" accessibilityRole="header">
        {title}
      </Txt>
      <View style={[styles.rule, { backgroundColor: theme.cardBorder }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 4 },
  heading: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  rule: { flex: 1, height: StyleSheet.hairlineWidth },
});
