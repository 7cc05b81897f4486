/*
 * Shows a message in the colours of a tone, in a row of an icon, the texts and optional children.
 * The tone sets the background and one shared colour for the icon, title and message.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { OnSurfaceContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { type PillTone, pillColors } from '@/kit/tones';

type Props = {
  tone: PillTone;
  icon: GlyphName;
  /**
   * Without a title, or with an empty one, the message itself is bold.
   */
  title?: string;
  message: string;
  /** Set this inside a card or list that has its own margins. */
  flush?: boolean;
  children?: ReactNode;
};

export function Banner({ tone, icon, title, message, flush, children }: Props) {
  const ui = useUi();
  const { bg, fg } = pillColors(ui, tone);
  // The side margins equal the page's own spacing, so the banner lines up with other content when
  // it stands directly on a page.
  const look = { backgroundColor: bg, borderRadius: ui.radius.inner, marginHorizontal: flush ? 0 : ui.space.page };
  return (
    <View style={[styles.banner, look]}>
      <Icon name={icon} size={16} color={fg} />
      <View style={styles.texts}>
        {!!title && (
          <Txt v="smallBold" color={fg}>
            {title}
          </Txt>
        )}
        <Txt v={title ? 'small' : 'smallBold'} color={fg} accessibilityRole="alert">
          {message}
        </Txt>
      </View>
      <OnSurfaceContext value={false}>{children}</OnSurfaceContext>
    </View>
  );
}

/**
 * `texts` takes the width that the icon and the children leave, so a long message wraps and the
 * banner grows beyond its minimum height.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40, paddingHorizontal: 12, paddingVertical: 8 },
  texts: { flex: 1, minWidth: 0 },
});
