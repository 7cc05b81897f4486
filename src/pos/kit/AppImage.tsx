import { Image, type ImageProps, type ImageSource } from 'expo-image';
import { memo, useReducer } from 'react';
import { PixelRatio } from 'react-native';
import { imageVariantUrl } from '@/lib/mediaVariants';

/** Smaller copies that did not load: nobody asks for them again. */
const missing = new Set<string>();

const FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none' } as const;

type Props = Omit<ImageProps, 'source' | 'contentFit' | 'resizeMode'> & {
  source?: ImageSource | number | null;
  /** How wide the picture is on the screen. With it, a smaller copy is fetched where one is large enough. */
  displayWidth?: number;
  resizeMode?: keyof typeof FIT;
};

export const AppImage = memo(function AppImage({ source, displayWidth, resizeMode, onError, ...rest }: Props) {
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  const full = typeof source === 'object' ? source?.uri : undefined;
  const copy = full && displayWidth ? imageVariantUrl(full, displayWidth, PixelRatio.get()) : full;
  const smaller = copy !== full && !missing.has(copy!) ? copy : undefined;
  return (
    <Image
      transition={120}
      cachePolicy="memory-disk"
      {...rest}
      source={smaller ? { ...(source as ImageSource), uri: smaller } : source}
      contentFit={FIT[resizeMode ?? 'cover'] ?? 'cover'}
      onError={(event) => {
        if (!smaller) return onError?.(event);
        missing.add(smaller);
        drawAgain();
      }}
    />
  );
});
