import { Image, type ImageProps, type ImageSource } from 'expo-image';
import { memo, useReducer } from 'react';
import { PixelRatio } from 'react-native';
import { mediaUrl } from '@/lib/links/mediaUrl';
import { imageVariantUrl } from '@/lib/links/mediaVariants';
import apiRoot from '@/pos/data/apiRoot';

/** The smaller copies that could not be loaded. They are not requested again. */
const missingCopies = new Set<string>();

/** The back end identifies a stored picture by its full address or by its key. */
const addressOf = (uri?: string) => (uri && !/^[a-z]+:/i.test(uri) ? mediaUrl(apiRoot.API_URL, uri) : uri);

const FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none' } as const;

type Props = Omit<ImageProps, 'source' | 'contentFit' | 'resizeMode'> & {
  source?: ImageSource | number | null;
  /** The width of the picture on the screen. Set this to load the smallest stored copy of the picture that is wide enough. */
  displayWidth?: number;
  resizeMode?: keyof typeof FIT;
};

export const AppImage = memo(function AppImage({ source, displayWidth, resizeMode, onError, ...rest }: Props) {
  const [, rerender] = useReducer((times: number) => times + 1, 0);
  const fullUrl = addressOf(typeof source === 'object' ? source?.uri : undefined);
  const variantUrl = fullUrl && displayWidth ? imageVariantUrl(fullUrl, displayWidth, PixelRatio.get()) : fullUrl;
  const smallerUrl = variantUrl !== fullUrl && !missingCopies.has(variantUrl!) ? variantUrl : undefined;
  return (
    <Image
      transition={120}
      cachePolicy="memory-disk"
      // In a browser, expo-image takes the picture's `alt` text from this prop.
      accessibilityLabel={rest.alt}
      {...rest}
      source={fullUrl ? { ...(source as ImageSource), uri: smallerUrl ?? fullUrl } : source}
      contentFit={FIT[resizeMode ?? 'cover'] ?? 'cover'}
      onError={(event) => {
        if (!smallerUrl) return onError?.(event);
        missingCopies.add(smallerUrl);
        rerender();
      }}
    />
  );
});
