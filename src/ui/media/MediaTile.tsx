import { Image } from 'expo-image';
import { StyleSheet, type ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { MediaItem } from './mediaApi';

type Props = { item: MediaItem; selected?: boolean; onPress: () => void };

export function MediaTile({ item, selected = false, onPress }: Props) {
  const theme = useTheme();
  const border = selected ? { borderWidth: 3, borderColor: theme.accent } : { borderWidth: 1, borderColor: theme.cardBorder };
  return (
    <Tap
      onPress={onPress}
      accessibilityLabel={item.alt_text || item.title || item.original_name || 'media'}
      accessibilityState={{ selected }}
      style={[styles.tile, { backgroundColor: theme.surface }, border]}
    >
      {item.kind === 'IMAGE' ? (
        <Image source={item.thumb_url} accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} />
      ) : (
        <>
          <Icon name="file" size={28} color={theme.textSecondary} />
          <Txt v="small" color={theme.text} numberOfLines={2} style={styles.name}>
            {item.original_name}
          </Txt>
        </>
      )}
    </Tap>
  );
}

/** The style of the container, with three tiles in a row. */
export const mediaGrid: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, columnGap: '3.4%' };

const styles = StyleSheet.create({
  tile: {
    width: '31%',
    aspectRatio: 1,
    borderRadius: 13,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 6,
    gap: 4,
  },
  name: { fontSize: 11, textAlign: 'center' },
});
