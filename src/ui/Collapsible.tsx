import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useFieldLook } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { FadeInContent } from '@/ui/motion/FadeInContent';

export function Collapsible({ title, children }: { title: string; children?: ReactNode }) {
  const { ui, box } = useFieldLook();
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <Tap
        onPress={() => setOpen(!isOpen)}
        accessibilityLabel={title}
        aria-expanded={isOpen}
        style={[styles.heading, { borderRadius: ui.radius.input }, box]}
      >
        <Txt v="bodyBold" numberOfLines={2} style={styles.title}>
          {title}
        </Txt>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={ui.color.muted} />
      </Tap>
      {isOpen && (
        <FadeInContent style={[styles.panel, { borderRadius: ui.radius.tile, backgroundColor: ui.color.primarySofter }]}>
          {children}
        </FadeInContent>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 14, paddingVertical: 6 },
  title: { flex: 1 },
  panel: { gap: 6, marginTop: 6, padding: 10 },
});
